using System.Globalization;
using Newtonsoft.Json;
using Velkor.Framework.Localization;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Sessions.Analytics;
using Velkor.Zentrix.Sessions.Storage;

namespace Velkor.Zentrix.Notifications;

/// <summary>
/// Calls a new player back with a chain of notifications, one after the other while the game is out of sight. On return it
/// goes on after the one that the player pressed, or after those that have come meanwhile.
/// </summary>
public sealed class WelcomePushPm : BaseDisposable
{
    const string PUSH_NOTIFICATION_TITLE = "Zentrix";
    const string METADATA_TYPE = "welcome_push";
    const int TIME_SENSITIVE_HOURS_START = 23;
    const int TIME_SENSITIVE_HOURS_END = 8;

    /// <summary>Dates are stored in UTC.</summary>
    const string DATE_FORMAT = "M/d/yyyy hh:mm:ss tt";

    const string WELCOME_PUSH_CHAIN_START_INDEX = "WELCOME_PUSH_CHAIN_START_INDEX";
    const string WELCOME_PUSH_CHAIN_ALL_SHOWN = "WELCOME_PUSH_CHAIN_ALL_SHOWN";
    const string WELCOME_PUSH_CHAIN_LAST_START_DATE = "WELCOME_PUSH_CHAIN_LAST_START_DATE";
    const string WELCOME_PUSH_LOCAL_WAITING_NOTIFICATION = "WELCOME_PUSH_LOCAL_WAITING_NOTIFICATION";

    readonly Ctx _ctx;
    readonly WelcomePushGroupConfig _groupConfig;
    int _startChainIndex;
    DateTimeOffset _lastChainStartDateTime;
    bool _allPushesShown;
    bool _waitingForWelcomePush;

    public readonly record struct Ctx
    {
        public required ReadOnlyObservableValue<bool> notificationsSystemPromptShown { get; init; }
        public required ObservableValue<bool> notificationsDisabled { get; init; }
        public required ReadOnlyObservableValue<string?> welcomePushAbTestGroup { get; init; }
        public required ReadOnlyObservableValue<GlobalConfiguration?> globalConfiguration { get; init; }
        public required IKeyValueStorage localKeyValueStorage { get; init; }
        public required IKeyValueStorage remoteKeyValueStorage { get; init; }
        public required NotificationsService notificationsService { get; init; }
        public required ZentrixAnalyticsService analytics { get; init; }
    }

    public WelcomePushPm(Ctx ctx)
    {
        _ctx = ctx;
        _groupConfig = FindGroupConfig();
        _startChainIndex = ctx.remoteKeyValueStorage.Load(WELCOME_PUSH_CHAIN_START_INDEX, 0);
        _allPushesShown = ctx.remoteKeyValueStorage.Load(WELCOME_PUSH_CHAIN_ALL_SHOWN, false);
        _lastChainStartDateTime = LoadLastStart();
        _waitingForWelcomePush = ctx.localKeyValueStorage.Load(WELCOME_PUSH_LOCAL_WAITING_NOTIFICATION, false);

        if (_waitingForWelcomePush) GoOnInChain();
        CheckCompletion();
        CancelAll();
        AddUnsafe(App.Lifecycle.IsPaused.SubscribeToChanges(OnPaused));
    }

    string[] Keys => _groupConfig.localizedKeys;

    ILocalNotificationsService Notifications => _ctx.notificationsService.Local;

    void OnPaused(bool isPaused)
    {
        CancelAll();
        if (_allPushesShown || !_ctx.notificationsSystemPromptShown.Value || _ctx.notificationsDisabled.Value || CheckCompletion()) return;
        if (isPaused) StartChain();
        else ResumeChain();
    }

    void StartChain()
    {
        if (!_groupConfig.enabled) return;
        _lastChainStartDateTime = App.Clock.UtcNow;
        _ctx.remoteKeyValueStorage.Save(
            WELCOME_PUSH_CHAIN_LAST_START_DATE, _lastChainStartDateTime.UtcDateTime.ToString(DATE_FORMAT, CultureInfo.InvariantCulture));
        Wait(true);

        var due = _lastChainStartDateTime;
        for (var i = _startChainIndex; i < Keys.Length; i++)
        {
            due = Next(due);
            Notifications.SchedulePushNotification(Keys[i], CreatePush(i), due);
        }
    }

    void ResumeChain()
    {
        if (_waitingForWelcomePush) GoOnInChain();
        CheckCompletion();
        Wait(false);
    }

    void GoOnInChain()
    {
        if (!TryGoOnAfterPressed()) GoOnAfterMissed();
    }

    /// <summary>True when the player came back through a notification of the chain.</summary>
    bool TryGoOnAfterPressed()
    {
        if (ReadMetadata(Notifications.LastRespondedPushData?.metadata) is not { } pressed) return false;
        Notifications.LastRespondedPushData = null;
        _startChainIndex = WithinChain(pressed.chainIndex + 1);
        _ctx.remoteKeyValueStorage.Save(WELCOME_PUSH_CHAIN_START_INDEX, _startChainIndex);
        _ctx.analytics.NotificationAppOpen($"welcome{pressed.chainIndex + 1}");
        return true;
    }

    void GoOnAfterMissed()
    {
        if (_allPushesShown) return;
        var missed = 0;
        var delay = TimeSpan.FromSeconds(_groupConfig.delayInSeconds);
        for (var last = _lastChainStartDateTime; missed < Keys.Length && App.Clock.UtcNow - last >= delay; last = Next(last)) missed++;
        _startChainIndex = WithinChain(_startChainIndex + missed);
    }

    bool CheckCompletion()
    {
        if (_startChainIndex < Keys.Length) return false;
        _allPushesShown = true;
        _ctx.remoteKeyValueStorage.Save(WELCOME_PUSH_CHAIN_ALL_SHOWN, true);
        return true;
    }

    void CancelAll()
    {
        foreach (var key in Keys) Notifications.ClearPushNotification(key);
    }

    void Wait(bool isWaiting)
    {
        _waitingForWelcomePush = isWaiting;
        _ctx.localKeyValueStorage.Save(WELCOME_PUSH_LOCAL_WAITING_NOTIFICATION, isWaiting);
    }

    DateTimeOffset Next(DateTimeOffset last) => OutOfNight(last.AddSeconds(_groupConfig.delayInSeconds));

    PushNotificationData CreatePush(int index) => new()
    {
        title = PUSH_NOTIFICATION_TITLE,
        subtitle = "",
        body = LocalizationTool.GetTranslation(Keys[index]),
        metadata = JsonConverter.SerializeToJson(new WelcomePushMetadata { type = METADATA_TYPE, chainIndex = index, translationKey = Keys[index] }),
    };

    // The last one stays, however often the player comes back.
    int WithinChain(int index) => Math.Max(0, Math.Min(index, Keys.Length - 1));

    WelcomePushGroupConfig FindGroupConfig()
    {
        var groups = _ctx.globalConfiguration.Value?.abGroupsConfiguration;
        return groups?.welcomePushGroup?.GetValueOrDefault(_ctx.welcomePushAbTestGroup.Value ?? "")
            ?? groups?.defaultWelcomePushGroupConfig
            ?? new(enabled: false, delayInSeconds: 0, localizedKeys: []);
    }

    DateTimeOffset LoadLastStart()
    {
        var text = _ctx.remoteKeyValueStorage.Load(WELCOME_PUSH_CHAIN_LAST_START_DATE, "");
        return DateTimeOffset.TryParseExact(text, DATE_FORMAT, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out var date)
            ? date
            : App.Clock.UtcNow;
    }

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
            return metadata is { type: METADATA_TYPE, translationKey.Length: > 0, chainIndex: >= 0 } ? metadata : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
