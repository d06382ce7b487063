using System.Collections.Concurrent;
using Velkor.Engine.Reactive;

namespace Velkor.Engine.Platform;

/// <summary>
/// Schedules and shows notifications, also while the game is hidden, until the program ends. The desktop shows them; if it can't, the
/// window does, one at a time: see <see cref="InWindow"/>.
/// </summary>
public sealed class NotificationService
{
    readonly List<(Notification Notification, DateTimeOffset Due)> _scheduled = [];
    readonly List<Notification> _forWindow = [];
    readonly ObservableValue<Notification?> _inWindow = new();
    readonly ConcurrentQueue<Action> _desktopEvents = new();
    DesktopNotifications? _desktop;

    /// <summary>Raised when the player presses a notification, which has been removed by then.</summary>
    public event Action<Notification>? Pressed;

    /// <summary>The notifications that aren't due yet, with their due times.</summary>
    public IReadOnlyList<(Notification Notification, DateTimeOffset Due)> Scheduled => _scheduled;

    public IReadOnlyObservableValue<Notification?> InWindow => _inWindow;

    /// <summary>Replaces an earlier notification with the same id. A due time in the past means now.</summary>
    public void Schedule(Notification notification, DateTimeOffset due)
    {
        Cancel(notification.Id);
        _scheduled.Add((notification, due));
    }

    /// <summary>Cancels a scheduled notification, or removes a visible one. Returns true if it hadn't been shown yet.</summary>
    public bool Cancel(int id)
    {
        var removed = _scheduled.RemoveAll(entry => entry.Notification.Id == id) + _forWindow.RemoveAll(notification => notification.Id == id);
        _desktop?.Remove(id);
        return removed > 0 && _inWindow.Value?.Id != id;
    }

    /// <summary>Removes all notifications that are due, whether they are visible or still waiting to be shown in the window.</summary>
    public void ClearShown()
    {
        _desktop?.Clear();
        _forWindow.Clear();
    }

    public void Press(Notification notification)
    {
        Cancel(notification.Id);
        Guard.Run(() => Pressed?.Invoke(notification));
    }

    /// <summary>Shows notifications on the desktop from now on, if it supports them.</summary>
    internal void Connect(DesktopNotifications desktop)
    {
        _desktop = desktop;
        desktop.Pressed += notification => _desktopEvents.Enqueue(() => Press(notification));
        desktop.Failed += notification => _desktopEvents.Enqueue(() => _forWindow.Add(notification));
    }

    /// <summary>Called continuously, also while the program is hidden.</summary>
    internal void Update()
    {
        while (_desktopEvents.TryDequeue(out var handleEvent)) handleEvent();
        for (var i = 0; i < _scheduled.Count; i++)
        {
            var (notification, due) = _scheduled[i];
            if (due > App.Clock.UtcNow) continue;
            _scheduled.RemoveAt(i--);
            Show(notification);
        }
        // A hidden window shows no notifications.
        var next = App.Lifecycle.IsPaused.Value ? null : _forWindow.FirstOrDefault();
        if (next != _inWindow.Value) ShowInWindow(next);
    }

    void ShowInWindow(Notification? notification) => Guard.Run(() => _inWindow.Value = notification);

    void Show(Notification notification)
    {
        if (notification.OnlyWhileHidden && !App.Lifecycle.IsPaused.Value) return;
        if (_desktop is null) _forWindow.Add(notification);
        else _desktop.Show(notification);
    }
}
