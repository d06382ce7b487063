using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;
using Velkor.Engine.Platform;

namespace Velkor.Zentrix.Notifications;

/// <summary>Leaves notifications to the device, which shows them while the program runs.</summary>
public sealed class AndroidLocalNotificationsService : BaseDisposable, ILocalNotificationsService
{
    readonly Action<PushNotificationData> _responded;

    /// <summary>The callback gets each notification that the player presses.</summary>
    public AndroidLocalNotificationsService(Action<PushNotificationData> responded)
    {
        _responded = responded;
        App.Device.Notifications.Pressed += OnPressed;
        AttachComponent(App.Scenes.Top.Instantiate(NotificationCardTemplate.Build));
    }

    public PushNotificationData? LastRespondedPushData { get; set; }

    public void SchedulePushNotification(string identifier, PushNotificationData data, DateTimeOffset date)
    {
        var notification = new Notification(IdOf(identifier), data.title ?? "", data.body ?? "")
        {
            Icon = Pictures.Find("Brand/mark"),
            Data = data.metadata ?? "",
            OnlyWhileHidden = !data.showInForeground,
        };
        App.Device.Notifications.Schedule(notification, date);
    }

    public void ClearPushNotification(string identifier) => App.Device.Notifications.Cancel(IdOf(identifier));

    protected override void OnDispose() => App.Device.Notifications.Pressed -= OnPressed;

    void OnPressed(Notification notification)
    {
        LastRespondedPushData = new() { title = notification.Title, metadata = notification.Data };
        _responded(LastRespondedPushData);
    }

    // The same in every run.
    static int IdOf(string identifier) => BinaryPrimitives.ReadInt32LittleEndian(SHA256.HashData(Encoding.UTF8.GetBytes(identifier)));
}
