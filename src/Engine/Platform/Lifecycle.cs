using Velkor.Engine.Reactive;

namespace Velkor.Engine.Platform;

/// <summary>Lifecycle of the program: hidden, without focus, opened by a link, closed.</summary>
public sealed class Lifecycle
{
    // In seconds. Shorter changes of the focus are ignored.
    const double MinFocusChangeSeconds = 2;

    // In seconds. The click that activates the window arrives right after the focus event.
    const double MaxPressDelaySeconds = 0.3;

    readonly ObservableValue<bool> _isPaused = new();
    readonly ObservableValue<bool> _isEnding = new();
    readonly ObservableValue<bool> _hasFocus = new(true);
    readonly ObservableValue<string> _launchLink = new("");
    bool _windowHasFocus = true;
    double _windowFocusChanged = double.NegativeInfinity;

    /// <summary>True while the program is minimised or hidden, when no frames run, and once it ends.</summary>
    public ReadOnlyObservableValue<bool> IsPaused => _isPaused;

    /// <summary>Becomes true at the last moment in which state can be saved. Stays false after a crash.</summary>
    public ReadOnlyObservableValue<bool> IsEnding => _isEnding;

    /// <summary>False while the player works with another program.</summary>
    public ReadOnlyObservableValue<bool> HasFocus => _hasFocus;

    /// <summary>True right after the window got the focus: a click may only have been meant to activate it.</summary>
    public bool IsBackJustNow => _windowHasFocus && App.Clock.RealTime - _windowFocusChanged < MaxPressDelaySeconds;

    /// <summary>
    /// The deep link that opened the program or brought it back, else empty. Subscribers are notified even if the same link comes again.
    /// </summary>
    public ReadOnlyObservableValue<string> LaunchLink => _launchLink;

    /// <summary>The program ends after this frame.</summary>
    public bool IsQuitting { get; private set; }

    /// <summary>
    /// Raised when the player closes the window. A subscriber takes over: it may ask for confirmation first, and then calls
    /// <see cref="Quit"/>.
    /// </summary>
    public event Action? Closing;

    /// <summary>Closes the window as its player does.</summary>
    public void Close() => (Closing ?? Quit)();

    /// <summary>Ends the program after this frame, whatever the player is doing.</summary>
    public void Quit() => IsQuitting = true;

    public void OpenLink(string link) => _launchLink.SetAndNotify(link);

    /// <summary>Receives the window's state; called continuously, also while paused.</summary>
    internal void Update(bool isHidden, bool windowHasFocus)
    {
        var now = App.Clock.RealTime;
        if (windowHasFocus != _windowHasFocus) (_windowHasFocus, _windowFocusChanged) = (windowHasFocus, now);
        if (windowHasFocus != _hasFocus.Value && now - _windowFocusChanged >= MinFocusChangeSeconds)
            TakeFocus(windowHasFocus);
        // Must run before the program resumes, because a pressed notification may be the reason for it.
        App.Device.Notifications.Update();
        if (isHidden != _isPaused.Value) Pause(isHidden);
    }

    /// <summary>Call this when the system won't wait for the program to end: state must be saved within this call.</summary>
    internal void EndAtOnce()
    {
        Quit();
        End();
    }

    /// <summary>The program ends right after this call.</summary>
    internal void End()
    {
        if (IsQuitting) Guard.Run(() => _isEnding.Value = true);
        Pause(true);
    }

    void TakeFocus(bool hasFocus) => Guard.Run(() => _hasFocus.Value = hasFocus);

    void Pause(bool isPaused)
    {
        Guard.Run(() => _isPaused.Value = isPaused);
        App.Sounds.Paused = isPaused;
        App.Storage.Preferences.Flush();
        App.Storage.Secrets.Flush();
    }
}
