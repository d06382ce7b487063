using Newtonsoft.Json;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Notifications;

/// <summary>
/// Invites new players back with a chain of notifications, which are shown one after another while the game is in the background. The next
/// time, the chain continues after the pressed notification or, if none was pressed, after the last one shown.
/// </summary>
public sealed class WelcomePush : BaseDisposable
{
    const string PushNotificationTitle = "Zentrix";
    const string MetadataType = "welcome_push";
    const int QuietHoursStart = 23;
    const int QuietHoursEnd = 8;
    const string WelcomePushChainStartIndex = "WELCOME_PUSH_CHAIN_START_INDEX";

    readonly Session _session;
    readonly WelcomePushGroupConfig _config;
    readonly NotificationPermission _permission;
    readonly LocalNotificationsService _notifications;
    bool _isScheduled;

    public WelcomePush(Session session, WelcomePushGroupConfig config, NotificationPermission permission, NotificationsService notifications)
    {
        (_session, _config, _permission, _notifications) = (session, config, permission, notifications.Local);
        Own(App.Lifecycle.IsPaused.SubscribeToChanges(isPaused =>
        {
            if (isPaused) StartChain();
            else EndChain();
        }));
    }

    string[] Keys => _config.LocalizedKeys;

    int NextIndex
    {
        get => _session.Storage.Load(WelcomePushChainStartIndex, 0);
        // Clamped, so that the last notification is repeated.
        set => _session.Storage.Save(WelcomePushChainStartIndex, Math.Clamp(value, 0, Keys.Length - 1));
    }

    // Cancels the notifications, because none can be shown after the program has ended.
    protected override void OnDispose() => EndChain();

    void StartChain()
    {
        if (!_config.Enabled || !_permission.WasAsked || _permission.IsOff.Value) return;
        _isScheduled = true;
        var due = App.Clock.UtcNow;
        for (var i = NextIndex; i < Keys.Length; i++)
        {
            due = SkipQuietHours(due.AddSeconds(_config.DelayInSeconds));
            _notifications.SchedulePushNotification(Keys[i], CreatePush(i), due);
        }
    }

    void EndChain()
    {
        if (!_isScheduled) return;
        _isScheduled = false;
        var seen = Keys.Skip(NextIndex).Count(key => !_notifications.ClearPushNotification(key));
        if (ReadMetadata(_notifications.LastRespondedPushData?.Metadata) is { } pressed)
        {
            _notifications.LastRespondedPushData = null;
            _session.Analytics.NotificationAppOpen($"welcome{pressed.ChainIndex + 1}");
            NextIndex = pressed.ChainIndex + 1;
        }
        else if (seen > 0)
        {
            NextIndex += seen;
        }
    }

    PushNotificationData CreatePush(int index) => new(
        PushNotificationTitle,
        Translations.Find(Keys[index]),
        JsonConverter.SerializeToJson(new WelcomePushMetadata(MetadataType, index, Keys[index])));

    /// <summary>Postpones notifications between 23:00 and 8:00 to the morning.</summary>
    static DateTimeOffset SkipQuietHours(DateTimeOffset moment)
    {
        var local = App.Clock.ToLocal(moment.UtcDateTime);
        if (local.Hour is >= QuietHoursEnd and < QuietHoursStart) return moment;
        var morning = local.Date.AddDays(local.Hour < QuietHoursEnd ? 0 : 1).AddHours(QuietHoursEnd);
        var due = moment + (morning - local);
        // Corrects for a daylight saving change during the night.
        return due + (morning - App.Clock.ToLocal(due.UtcDateTime));
    }

    /// <summary>Returns null for notifications that don't belong to the chain.</summary>
    static WelcomePushMetadata? ReadMetadata(string? text)
    {
        if (text is null || !text.StartsWith('{')) return null;
        try
        {
            var metadata = JsonConverter.DeserializeFromJson<WelcomePushMetadata>(text);
            return metadata is { Type: MetadataType, ChainIndex: >= 0 } ? metadata : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
