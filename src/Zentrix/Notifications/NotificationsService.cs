using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Notifications;

/// <summary>All notifications, those of the game itself and those sent from afar. A pressed one opens its link.</summary>
public sealed class NotificationsService : BaseDisposable
{
    const string LINK_SCHEME = "zentrix://";

    readonly Links _links;

    public NotificationsService(Links links)
    {
        _links = links;
        Local = AddUnsafe(new LocalNotificationsService(OpenLink));
        Remote = AddUnsafe(new RemoteNotificationsService(Local));
    }

    public LocalNotificationsService Local { get; }

    public RemoteNotificationsService Remote { get; }

    void OpenLink(PushNotificationData push)
    {
        if (push.metadata?.Contains(LINK_SCHEME) == true) _links.Open(push.metadata);
    }
}
