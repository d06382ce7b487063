using Velkor.Zentrix.Notifications.Push;

namespace Velkor.Zentrix.Notifications;

/// <summary>Notifications sent from afar: who gets them, in which language, and whether the player wants any.</summary>
public sealed class RemoteNotificationsService : BaseDisposable
{
    const string ONE_SIGNAL_APP_KEY = "00000000-0000-0000-0000-000000000000";

    readonly IPushService _pushService;

    public readonly record struct Ctx
    {
        public required Action<string, PushNotificationData, DateTimeOffset> SchedulePushNotification { get; init; }
    }

    public RemoteNotificationsService(Ctx ctx)
    {
        _pushService = AddUnsafe(new LocalPushService());
        _pushService.ArrivedInForeground += (identifier, push) => ctx.SchedulePushNotification(identifier, push, App.Clock.UtcNow);
        _pushService.Initialize(ONE_SIGNAL_APP_KEY);
    }

    public void SetExternalUserId(string externalUserId, bool revokePrevious)
    {
        if (revokePrevious && _pushService.ExternalId is { Length: > 0 } previous && previous != externalUserId) RevokeExternalUserId();
        _pushService.Login(externalUserId);
    }

    public void RevokeExternalUserId()
    {
        EnablePushSubscription(enable: false, clearShade: true);
        _pushService.Logout();
    }

    public void SetUserLanguage(string languageCode) => _pushService.SetLanguage(languageCode);

    public void EnablePushSubscription(bool enable, bool clearShade)
    {
        if (enable == _pushService.IsOptedIn) return;
        if (!enable && clearShade) ClearAllPushes();
        _pushService.IsOptedIn = enable;
    }

    /// <summary>Asks the player, unless notifications are allowed already.</summary>
    public async Task<NotificationsPermission> RequestPermissionAsync()
    {
        if (_pushService.HasPermission || App.Device.IsDevelopmentEditor) return NotificationsPermission.Allowed;
        return GetCurrentPermissionByState(await Keep(_pushService.RequestPermissionAsync()));
    }

    public void ClearAllPushes() => _pushService.ClearAll();

    public NotificationsPermission GetCurrentPushPermission() => GetCurrentPermissionByState(_pushService.HasPermission);

    public static NotificationsPermission GetCurrentPermissionByState(bool granted) =>
        granted ? NotificationsPermission.Allowed : NotificationsPermission.Denied;
}
