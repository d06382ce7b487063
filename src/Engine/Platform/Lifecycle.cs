using Velkor.Engine.Reactive;

namespace Velkor.Engine.Platform;

/// <summary>The lifecycle of the program: whether it is hidden or has the focus, and how it is opened and closed.</summary>
public sealed class Lifecycle
{
    // Shorter changes of the focus are ignored.
    const double MinFocusChangeSeconds = 2;

    // The click that activates the window arrives right after the focus event.
    const double MaxPressDelaySeconds = 0.3;

    readonly ObservableValue<bool> _isPaused = new();
    readonly ObservableValue<bool> _isEnding = new();
    readonly ObservableValue<bool> _hasFocus = new(true);
    readonly ObservableValue<string> _launchLink = new("");
    bool _windowHasFocus = true;
    double _windowFocusChanged = double.NegativeInfinity;

    /// <summary>True while the program is minimized or hidden, when no frames run, and once it ends.</summary>
    public IReadOnlyObservableValue<bool> IsPaused => _isPaused;

    /// <summary>Becomes true at the last moment in which state can be saved. Stays false after a crash.</summary>
    public IReadOnlyObservableValue<bool> IsEnding => _isEnding;

    /// <summary>False while another program has the focus.</summary>
    public IReadOnlyObservableValue<bool> HasFocus => _hasFocus;

    /// <summary>True right after the window got the focus: a click may only have been meant to activate it.</summary>
    public bool WasJustActivated => _windowHasFocus && App.Clock.RealTime - _windowFocusChanged < MaxPressDelaySeconds;

    /// <summary>
    /// The deep link that opened the program or brought it back, or an empty text. Subscribers are notified even if the same link comes
    /// again.
    /// </summary>
    public IReadOnlyObservableValue<string> LaunchLink => _launchLink;

    /// <summary>True if the program ends after this frame.</summary>
    public bool IsQuitting { get; private set; }

    /// <summary>
    /// Raised when the player closes the window. A subscriber takes over: it may ask for confirmation first, and then calls
    /// <see cref="Quit"/>.
    /// </summary>
    public event Action? Closing;

    /// <summary>Closes the window as if the player had closed it.</summary>
    public void Close() => (Closing ?? Quit)();

    /// <summary>Ends the program after this frame, without asking the player.</summary>
    public void Quit() => IsQuitting = true;

    public void OpenLink(string link) => _launchLink.SetAndNotify(link);

    /// <summary>Receives the window's state; called continuously, also while paused.</summary>
    internal void Update(bool isHidden, bool windowHasFocus)
    {
        var now = App.Clock.RealTime;
        if (windowHasFocus != _windowHasFocus) (_windowHasFocus, _windowFocusChanged) = (windowHasFocus, now);
        if (windowHasFocus != _hasFocus.Value && now - _windowFocusChanged >= MinFocusChangeSeconds)
            SetFocus(windowHasFocus);
        // Must run before the program resumes, because a pressed notification may be the reason for it.
        App.Device.Notifications.Update();
        if (isHidden != _isPaused.Value) SetPaused(isHidden);
    }

    /// <summary>Call this when the system won't wait for the program to end: state must be saved within this call.</summary>
    internal void EndAtOnce()
    {
        Quit();
        End();
    }

    /// <summary>Saves all state. Call this when the program ends right afterward.</summary>
    internal void End()
    {
        if (IsQuitting) Guard.Run(() => _isEnding.Value = true);
        SetPaused(true);
    }

    void SetFocus(bool hasFocus) => Guard.Run(() => _hasFocus.Value = hasFocus);

    void SetPaused(bool isPaused)
    {
        Guard.Run(() => _isPaused.Value = isPaused);
        App.Sounds.IsPaused = isPaused;
        App.Storage.Preferences.Flush();
        App.Storage.Secrets.Flush();
    }
}
