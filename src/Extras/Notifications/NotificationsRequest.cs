using Velkor.Engine;
using Velkor.Framework.Lifetime;
using Velkor.Zentrix.Notifications;
using Velkor.Zentrix.Sessions;

namespace Velkor.Extras.Notifications;

/// <summary>Explains the purpose of notifications, and then asks for the permission. Does so only once per device.</summary>
public sealed class NotificationsRequest(AppServices services, NotificationsService notifications, NotificationPermission permission) : BaseDisposable
{
    const string RequestShown = "REQUEST_SHOWN";

    public async Task AskAsync()
    {
        var preferences = App.Storage.Preferences;
        if (preferences.Get(RequestShown, 0) == 1 || !notifications.Remote.HasPermission) return;
        preferences.Set(RequestShown, 1);
        preferences.Flush();
        if (await WhileAlive(services.Open(new NotificationsRequestScreen()).Answer)) await permission.AskAsync("pop_up", again: true);
        else permission.IsOff.Value = true;
    }
}
