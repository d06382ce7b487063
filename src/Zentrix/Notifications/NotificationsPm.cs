using Velkor.Zentrix.Sessions.Analytics;

namespace Velkor.Zentrix.Notifications;

/// <summary>Knows whether the player wants notifications, asks when that is wished, and tells the push service.</summary>
public sealed class NotificationsPm : BaseDisposable
{
    const string SYSTEM_PUSH_SHOWN = "SYSTEM_PUSH_SHOWN";
    const string NOTIFICATIONS_DISABLED = "NOTIFICATIONS_DISABLED";

    readonly Ctx _ctx;
    string _previousUserId;

    public readonly record struct Ctx
    {
        /// <summary>Empty while nobody is signed in.</summary>
        public required ReadOnlyObservableValue<string> UserId { get; init; }

        /// <summary>The player's own switch.</summary>
        public required ObservableValue<bool> NotificationsDisabled { get; init; }

        public required ObservableValue<bool> NotificationsSystemPromptShown { get; init; }
        public required ObservableValue<bool> SystemNotificationsDisabled { get; init; }
        public required ReactiveEvent<PromptRequestData> TryPromptUserForPushNotifications { get; init; }
        public required NotificationsService NotificationsService { get; init; }
        public required ZentrixAnalyticsService AnalyticsService { get; init; }
    }

    public NotificationsPm(Ctx ctx)
    {
        _ctx = ctx;
        var preferences = App.Storage.Preferences;
        ctx.SystemNotificationsDisabled.Value = Remote.GetCurrentPushPermission() != NotificationsPermission.Allowed;
        ctx.NotificationsSystemPromptShown.Value = preferences.Get(SYSTEM_PUSH_SHOWN, 0) != 0;
        ctx.NotificationsDisabled.Value = preferences.Get(NOTIFICATIONS_DISABLED, ctx.SystemNotificationsDisabled.Value ? 1 : 0) != 0;

        _previousUserId = ctx.UserId.Value;
        AddUnsafe(ctx.UserId.Subscribe(OnUserChanged));
        AddUnsafe(ctx.NotificationsDisabled.SubscribeToChanges(isDisabled =>
        {
            preferences.Set(NOTIFICATIONS_DISABLED, isDisabled ? 1 : 0);
            ApplySubscription();
        }));
        AddUnsafe(ctx.TryPromptUserForPushNotifications.Subscribe(Answer));
    }

    RemoteNotificationsService Remote => _ctx.NotificationsService.Remote;

    void OnUserChanged(string userId)
    {
        if (userId == "") return;
        Remote.SetExternalUserId(userId, revokePrevious: true);
        if (_previousUserId != "" && _previousUserId != userId)
        {
            Answer(new() { Source = "account_change", ForcePromptShow = true });
            ApplySubscription();
        }
        _previousUserId = userId;
    }

    async void Answer(PromptRequestData request)
    {
        if (!_ctx.NotificationsSystemPromptShown.Value || request.ForcePromptShow) await PromptForPushWithResult(request.Source);
        request.Callback?.Invoke(_ctx.NotificationsDisabled.Value);
    }

    async Task<NotificationsPermission> PromptForPushWithResult(string source)
    {
        var permission = await Keep(Remote.RequestPermissionAsync());
        var isAllowed = permission == NotificationsPermission.Allowed;
        _ctx.NotificationsDisabled.Value = !isAllowed;
        _ctx.SystemNotificationsDisabled.Value = !isAllowed;
        _ctx.AnalyticsService.NotificationRequest(source, isAllowed);

        App.Storage.Preferences.Set(SYSTEM_PUSH_SHOWN, 1);
        App.Storage.Preferences.Flush();
        _ctx.NotificationsSystemPromptShown.Value = true;
        return permission;
    }

    void ApplySubscription() => Remote.EnablePushSubscription(!_ctx.NotificationsDisabled.Value, clearShade: true);
}
