using Velkor.Engine.Platform;

namespace Velkor.Zentrix.Notifications;

/// <summary>Shows notifications as toasts in the window if the desktop can't show them.</summary>
sealed class NotificationCard : Component
{
    readonly Toast _card;
    Notification? _notification;

    public NotificationCard()
    {
        var notifications = App.Device.Notifications;
        _card = new(pressed: () => notifications.Press(_notification!), left: () => notifications.Cancel(_notification!.Id));
        _card.Node.Named("Notification").Add(this);
        Node.Own(notifications.InWindow.Subscribe(Show));
    }

    void Show(Notification? notification)
    {
        _notification = notification ?? _notification;
        if (notification is null) _card.Hide();
        else _card.Show(notification.Title, notification.Text);
    }
}
