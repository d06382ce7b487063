using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;
using Velkor.Engine.Platform;

namespace Velkor.Zentrix.Notifications;

/// <summary>Notifications that the game schedules on this device. They are only shown while the program runs.</summary>
public sealed class LocalNotificationsService : BaseDisposable
{
    readonly Action<PushNotificationData> _pressed;

    /// <summary>The callback receives each notification that the player presses.</summary>
    public LocalNotificationsService(Action<PushNotificationData> pressed)
    {
        _pressed = pressed;
        App.Device.Notifications.Pressed += OnPressed;
        AttachComponent(new NotificationCard()).Node.SetParent(ScreensRoot.Find());
    }

    /// <summary>The notification that the player pressed last. Set it to null after reporting it, so that it counts only once.</summary>
    public PushNotificationData? LastRespondedPushData { get; set; }

    /// <summary>Replaces an earlier notification with the same identifier. If the date has passed, it is shown immediately.</summary>
    public void SchedulePushNotification(string identifier, PushNotificationData data, DateTimeOffset date)
    {
        var notification = new Notification(IdOf(identifier), data.Title ?? "", data.Body ?? "")
        {
            Icon = Pictures.Find("Brand/mark"),
            Data = data.Metadata ?? "",
        };
        App.Device.Notifications.Schedule(notification, date);
    }

    /// <summary>Cancels a notification. Returns true if the player hasn't seen it yet.</summary>
    public bool ClearPushNotification(string identifier) => App.Device.Notifications.Cancel(IdOf(identifier));

    protected override void OnDispose() => App.Device.Notifications.Pressed -= OnPressed;

    void OnPressed(Notification notification)
    {
        LastRespondedPushData = new(notification.Title, notification.Text, notification.Data);
        _pressed(LastRespondedPushData);
    }

    // The same in every process, unlike string.GetHashCode.
    static int IdOf(string identifier) => BinaryPrimitives.ReadInt32LittleEndian(SHA256.HashData(Encoding.UTF8.GetBytes(identifier)));
}
