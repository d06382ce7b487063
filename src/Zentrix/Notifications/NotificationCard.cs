using Velkor.Engine.Platform;

namespace Velkor.Zentrix.Notifications;

/// <summary>Shows notifications as toasts in the window if the desktop can't show them.</summary>
sealed class NotificationCard : Component
{
    readonly Toast _toast;
    Notification? _notification;

    public NotificationCard()
    {
        var notifications = App.Device.Notifications;
        _toast = new(pressed: () => notifications.Press(_notification!), dismissed: () => notifications.Cancel(_notification!.Id));
        _toast.Node.Named("Notification").Add(this);
        Node.Own(notifications.InWindow.Subscribe(Show));
    }

    void Show(Notification? notification)
    {
        _notification = notification ?? _notification;
        if (notification is null) _toast.Hide();
        else _toast.Show(notification.Title, notification.Text);
    }
}
