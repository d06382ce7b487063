using Velkor.Engine.Storage;
using Velkor.Zentrix.Net;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Notifications;

/// <summary>The player's permission for notifications. Stored per device, not per player.</summary>
public sealed class NotificationPermission : BaseDisposable
{
    const string SystemPushShown = "SYSTEM_PUSH_SHOWN";
    const string NotificationsDisabled = "NOTIFICATIONS_DISABLED";

    readonly AppServices _services;
    readonly RemoteNotificationsService _remote;
    string? _userId;

    public NotificationPermission(AppServices services, NotificationsService notifications)
    {
        (_services, _remote) = (services, notifications.Remote);
        WasAsked = Preferences.Get(SystemPushShown, 0) != 0;
        IsOff.Value = Preferences.Get(NotificationsDisabled, _remote.HasPermission ? 0 : 1) != 0;
        Own(IsOff.SubscribeToChanges(isOff =>
        {
            Preferences.Set(NotificationsDisabled, isOff ? 1 : 0);
            _remote.EnablePushSubscription(!isOff);
        }));
        Own(services.Identity.Subscribe(OnIdentityChanged));
    }

    /// <summary>The player's setting. Use <see cref="AskAsync"/> to turn notifications on.</summary>
    public ObservableValue<bool> IsOff { get; } = new();

    public bool WasAsked { get; private set; }

    /// <summary>Completes when the permission prompt is closed. Await it before opening a screen that the prompt would cover.</summary>
    public Task Answered { get; private set; } = Task.CompletedTask;

    static Preferences Preferences => App.Storage.Preferences;

    /// <summary>
    /// Asks for permission, a second time only if <paramref name="again"/> is set. Returns true if notifications are allowed.
    /// </summary>
    /// <param name="source">The reason for asking, for analytics.</param>
    public Task<bool> AskAsync(string source, bool again = false)
    {
        if (WasAsked && !again) return Task.FromResult(!IsOff.Value);
        var answer = AskSystemAsync(source);
        Answered = answer;
        return answer;
    }

    async Task<bool> AskSystemAsync(string source)
    {
        var isAllowed = await WhileAlive(_remote.RequestPermissionAsync());
        IsOff.Value = !isAllowed;
        _services.Analytics.NotificationRequest(source, isAllowed);
        Preferences.Set(SystemPushShown, 1);
        Preferences.Flush();
        WasAsked = true;
        return isAllowed;
    }

    void OnIdentityChanged(AuthenticationData? identity)
    {
        if (identity is null) return;
        var hasChanged = _userId is not null && _userId != identity.UserId;
        _userId = identity.UserId;
        if (!hasChanged) return;
        App.Device.Notifications.ClearShown();
        // Players who have refused aren't asked again for each account.
        if (!WasAsked || !IsOff.Value) _ = AskAsync("account_change", again: true);
    }
}
