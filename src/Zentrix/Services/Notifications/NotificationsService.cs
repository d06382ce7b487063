using Velkor.Zentrix.Core.Profile;

namespace Velkor.Zentrix.Services.Notifications;

/// <summary>All notifications, those of the game itself and those sent from afar. A pressed one opens its link.</summary>
public sealed class NotificationsService : BaseDisposable
{
    const string LINK_SCHEME = "zentrix://";

    readonly Ctx _ctx;

    public readonly record struct Ctx
    {
        public required ObservableValue<AbsoluteUrlData> AbsoluteUrl { get; init; }
    }

    public NotificationsService(Ctx ctx)
    {
        _ctx = ctx;
        Local = AddUnsafe(new AndroidLocalNotificationsService(OpenLink));
        Remote = AddUnsafe(new RemoteNotificationsService(new() { SchedulePushNotification = Local.SchedulePushNotification }));
    }

    public ILocalNotificationsService Local { get; }

    public RemoteNotificationsService Remote { get; }

    void OpenLink(PushNotificationData push)
    {
        // Told even if it is the last one again: the player wants to go there once more.
        if (push.metadata?.Contains(LINK_SCHEME) == true)
            _ctx.AbsoluteUrl.SetAndNotify(new() { url = push.metadata, sourceType = AbsoluteUrlSourceType.STARTUP });
    }
}
