using Velkor.Engine.Reactive;

namespace Velkor.Engine.Platform;

/// <summary>What the player does with the program as a whole: hides it, turns to another one, follows a link, ends it.</summary>
public sealed class Lifecycle
{
    // Turning to another window and straight back means nothing.
    const double ShortestFocusChange = 2;

    // The press that brings the window to the front comes right behind the focus.
    const double LongestPressDelay = 0.3;

    readonly ObservableValue<bool> _isPaused = new();
    readonly ObservableValue<bool> _isEnding = new();
    readonly ObservableValue<bool> _hasFocus = new(true);
    readonly ObservableValue<string> _launchLink = new("");
    bool _windowHasFocus = true;
    double _windowFocusChanged = double.NegativeInfinity;

    /// <summary>True while the program is minimised or hidden, when no frames run, and once it ends.</summary>
    public ReadOnlyObservableValue<bool> IsPaused => _isPaused;

    /// <summary>True from the last moment on in which something can be kept. A program that fails ends without it.</summary>
    public ReadOnlyObservableValue<bool> IsEnding => _isEnding;

    /// <summary>False while the player works with another program.</summary>
    public ReadOnlyObservableValue<bool> HasFocus => _hasFocus;

    /// <summary>The player has only just turned to the window: a press of now may mean no more than that.</summary>
    public bool IsBackJustNow => _windowHasFocus && App.Clock.RealTime - _windowFocusChanged < LongestPressDelay;

    /// <summary>The link that opened the program or brought it back, empty without one. The same link is told again.</summary>
    public ReadOnlyObservableValue<string> LaunchLink => _launchLink;

    /// <summary>The program ends after this frame.</summary>
    public bool IsQuitting { get; private set; }

    /// <summary>The player closes the window. Whoever listens takes that over: it may ask first, and calls <see cref="Quit"/>.</summary>
    public event Action? Closing;

    /// <summary>Closes the window as its player does.</summary>
    public void Close() => (Closing ?? Quit)();

    /// <summary>Ends the program after this frame, whatever the player is doing.</summary>
    public void Quit() => IsQuitting = true;

    public void OpenLink(string link) => _launchLink.SetAndNotify(link);

    /// <summary>Takes over how the window stands; called all the time, also while paused.</summary>
    internal void Update(bool isHidden, bool windowHasFocus)
    {
        var now = App.Clock.RealTime;
        if (windowHasFocus != _windowHasFocus) (_windowHasFocus, _windowFocusChanged) = (windowHasFocus, now);
        if (windowHasFocus != _hasFocus.Value && now - _windowFocusChanged >= ShortestFocusChange)
            TakeFocus(windowHasFocus);
        // First of all, for a notification that was pressed is why the program comes back.
        App.Device.Notifications.Update();
        if (isHidden != _isPaused.Value) Pause(isHidden);
    }

    /// <summary>The system doesn't wait for the program's end: what can be kept is kept within this call.</summary>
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
