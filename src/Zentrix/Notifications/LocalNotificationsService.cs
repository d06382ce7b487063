using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;
using Velkor.Engine.Platform;

namespace Velkor.Zentrix.Notifications;

/// <summary>Notifications that the game sends to its own player. The device shows them while the program runs.</summary>
public sealed class LocalNotificationsService : BaseDisposable
{
    readonly Action<PushNotificationData> _responded;

    /// <summary>The callback gets each notification that the player presses.</summary>
    public LocalNotificationsService(Action<PushNotificationData> responded)
    {
        _responded = responded;
        App.Device.Notifications.Pressed += OnPressed;
        AttachComponent(new NotificationCard()).Node.SetParent(ScreensRoot.Find());
    }

    /// <summary>The one that the player came back through. Whoever has counted it empties this, for it counts once.</summary>
    public PushNotificationData? LastRespondedPushData { get; set; }

    /// <summary>Takes the place of an earlier one with the same identifier. One that is late comes at once.</summary>
    public void SchedulePushNotification(string identifier, PushNotificationData data, DateTimeOffset date)
    {
        var notification = new Notification(IdOf(identifier), data.Title ?? "", data.Body ?? "")
        {
            Icon = Pictures.Find("Brand/mark"),
            Data = data.Metadata ?? "",
        };
        App.Device.Notifications.Schedule(notification, date);
    }

    /// <summary>Takes it back. True: in time, the player hasn't seen it.</summary>
    public bool ClearPushNotification(string identifier) => App.Device.Notifications.Cancel(IdOf(identifier));

    protected override void OnDispose() => App.Device.Notifications.Pressed -= OnPressed;

    void OnPressed(Notification notification)
    {
        LastRespondedPushData = new(notification.Title, notification.Text, notification.Data);
        _responded(LastRespondedPushData);
    }

    // The same in every run.
    static int IdOf(string identifier) => BinaryPrimitives.ReadInt32LittleEndian(SHA256.HashData(Encoding.UTF8.GetBytes(identifier)));
}
