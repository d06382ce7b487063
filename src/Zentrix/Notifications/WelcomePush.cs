using Newtonsoft.Json;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Notifications;

/// <summary>
/// Calls a new player back with a chain of notifications, one after the other while the game is out of sight. The next time
/// it goes on after the one that the player pressed, or after those that have come.
/// </summary>
public sealed class WelcomePush : BaseDisposable
{
    const string PUSH_NOTIFICATION_TITLE = "Zentrix";
    const string METADATA_TYPE = "welcome_push";
    const int TIME_SENSITIVE_HOURS_START = 23;
    const int TIME_SENSITIVE_HOURS_END = 8;
    const string WELCOME_PUSH_CHAIN_START_INDEX = "WELCOME_PUSH_CHAIN_START_INDEX";

    readonly Session _session;
    readonly WelcomePushGroupConfig _config;
    readonly NotificationPermission _permission;
    readonly LocalNotificationsService _notifications;
    bool _isUnderWay;

    public WelcomePush(Session session, WelcomePushGroupConfig config, NotificationPermission permission, NotificationsService notifications)
    {
        (_session, _config, _permission, _notifications) = (session, config, permission, notifications.Local);
        AddUnsafe(App.Lifecycle.IsPaused.SubscribeToChanges(isPaused =>
        {
            if (isPaused) StartChain();
            else EndChain();
        }));
    }

    string[] Keys => _config.localizedKeys;

    int Next
    {
        get => _session.Storage.Load(WELCOME_PUSH_CHAIN_START_INDEX, 0);
        // The last one stays, however often the player comes back.
        set => _session.Storage.Save(WELCOME_PUSH_CHAIN_START_INDEX, Math.Clamp(value, 0, Keys.Length - 1));
    }

    // None comes any more once the program has ended.
    protected override void OnDispose() => EndChain();

    void StartChain()
    {
        if (!_config.enabled || !_permission.WasAsked || _permission.IsOff.Value) return;
        _isUnderWay = true;
        var due = App.Clock.UtcNow;
        for (var i = Next; i < Keys.Length; i++)
        {
            due = OutOfNight(due.AddSeconds(_config.delayInSeconds));
            _notifications.SchedulePushNotification(Keys[i], CreatePush(i), due);
        }
    }

    void EndChain()
    {
        if (!_isUnderWay) return;
        _isUnderWay = false;
        var seen = Keys.Skip(Next).Count(key => !_notifications.ClearPushNotification(key));
        if (ReadMetadata(_notifications.LastRespondedPushData?.metadata) is { } pressed)
        {
            _notifications.LastRespondedPushData = null;
            _session.Analytics.NotificationAppOpen($"welcome{pressed.chainIndex + 1}");
            Next = pressed.chainIndex + 1;
        }
        else if (seen > 0)
        {
            Next += seen;
        }
    }

    PushNotificationData CreatePush(int index) => new(
        PUSH_NOTIFICATION_TITLE,
        Translations.Find(Keys[index]),
        JsonConverter.SerializeToJson(new WelcomePushMetadata(METADATA_TYPE, index, Keys[index])));

    /// <summary>What would wake the player comes in the morning.</summary>
    static DateTimeOffset OutOfNight(DateTimeOffset moment)
    {
        var local = moment.ToOffset(App.Clock.LocalNow.Offset);
        var morning = new DateTimeOffset(local.Date, local.Offset).AddHours(TIME_SENSITIVE_HOURS_END);
        return local.Hour switch
        {
            < TIME_SENSITIVE_HOURS_END => morning,
            >= TIME_SENSITIVE_HOURS_START => morning.AddDays(1),
            _ => moment,
        };
    }

    /// <summary>Null for notifications that aren't of the chain.</summary>
    static WelcomePushMetadata? ReadMetadata(string? text)
    {
        if (text is null || !text.StartsWith('{')) return null;
        try
        {
            var metadata = JsonConverter.DeserializeFromJson<WelcomePushMetadata>(text);
            return metadata is { type: METADATA_TYPE, chainIndex: >= 0 } ? metadata : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
