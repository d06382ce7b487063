using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Notifications;

/// <summary>Local and remote notifications. Pressing one opens its link.</summary>
public sealed class NotificationsService : BaseDisposable
{
    const string LinkScheme = "zentrix://";

    readonly DeepLinks _links;

    public NotificationsService(DeepLinks links)
    {
        _links = links;
        Local = Own(new LocalNotificationsService(OpenLink));
        Remote = Own(new RemoteNotificationsService(Local));
    }

    public LocalNotificationsService Local { get; }

    public RemoteNotificationsService Remote { get; }

    void OpenLink(PushNotificationData push)
    {
        if (push.Metadata?.Contains(LinkScheme) == true) _links.Open(push.Metadata);
    }
}
