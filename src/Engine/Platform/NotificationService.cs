using System.Collections.Concurrent;
using Velkor.Engine.Reactive;

namespace Velkor.Engine.Platform;

/// <summary>
/// Shows notifications at their moments, also while the program is hidden, until it ends. The desktop shows them; where it
/// can't, the window has to, one at a time: see <see cref="InWindow"/>.
/// </summary>
public sealed class NotificationService
{
    readonly List<(Notification Notification, DateTimeOffset Due)> _scheduled = [];
    readonly List<Notification> _forWindow = [];
    readonly ObservableValue<Notification?> _inWindow = new();
    readonly ConcurrentQueue<Action> _answers = new();
    DesktopTray? _tray;

    /// <summary>The player pressed one. It is gone by then.</summary>
    public event Action<Notification>? Pressed;

    /// <summary>Those still to come, with their moments.</summary>
    public IReadOnlyList<(Notification Notification, DateTimeOffset Due)> Scheduled => _scheduled;

    public ReadOnlyObservableValue<Notification?> InWindow => _inWindow;

    /// <summary>Takes the place of an earlier one with the same id. A moment that has passed means now.</summary>
    public void Schedule(Notification notification, DateTimeOffset due)
    {
        Cancel(notification.Id);
        _scheduled.Add((notification, due));
    }

    /// <summary>Takes it back, whether it is still to come or can be seen already. True: in time, nobody has seen it.</summary>
    public bool Cancel(int id)
    {
        var waiting = _scheduled.RemoveAll(entry => entry.Notification.Id == id) + _forWindow.RemoveAll(notification => notification.Id == id);
        _tray?.Remove(id);
        return waiting > 0 && _inWindow.Value?.Id != id;
    }

    /// <summary>Takes away all that can be seen.</summary>
    public void ClearShown()
    {
        _tray?.Clear();
        _forWindow.Clear();
    }

    public void Press(Notification notification)
    {
        Cancel(notification.Id);
        Guard.Run(() => Pressed?.Invoke(notification));
    }

    /// <summary>From now on the desktop shows them, if it has a place for that.</summary>
    internal void Connect(DesktopTray tray)
    {
        _tray = tray;
        tray.Pressed += notification => _answers.Enqueue(() => Press(notification));
        tray.Failed += notification => _answers.Enqueue(() => _forWindow.Add(notification));
    }

    /// <summary>Called all the time, also while the program is hidden.</summary>
    internal void Update()
    {
        while (_answers.TryDequeue(out var answer)) answer();
        for (var i = 0; i < _scheduled.Count; i++)
        {
            var (notification, due) = _scheduled[i];
            if (due > App.Clock.UtcNow) continue;
            _scheduled.RemoveAt(i--);
            Show(notification);
        }
        // Nobody reads in a hidden window.
        var next = App.Lifecycle.IsPaused.Value ? null : _forWindow.FirstOrDefault();
        if (next != _inWindow.Value) ShowInWindow(next);
    }

    void ShowInWindow(Notification? notification) => Guard.Run(() => _inWindow.Value = notification);

    void Show(Notification notification)
    {
        if (notification.OnlyWhileHidden && !App.Lifecycle.IsPaused.Value) return;
        if (_tray is null) _forWindow.Add(notification);
        else _tray.Show(notification);
    }
}
