namespace Velkor.Zentrix.Notifications;

/// <summary>Notifications that the game sends to its own player.</summary>
public interface ILocalNotificationsService
{
    /// <summary>The one that the player came back through. Whoever has counted it empties this, for it counts once.</summary>
    PushNotificationData? LastRespondedPushData { get; set; }

    /// <summary>Takes the place of an earlier one with the same identifier. One that is late comes at once.</summary>
    void SchedulePushNotification(string identifier, PushNotificationData data, DateTimeOffset date);

    void ClearPushNotification(string identifier);
}
