using System.Numerics;
using Velkor.Framework.Utilities;
using Velkor.Zentrix.Analytics.Services;
using Velkor.Zentrix.Storage;

namespace Velkor.Zentrix.Analytics;

/// <summary>Sends events and user properties to the analytics services. Each event and each property has its own method.</summary>
public sealed partial class AnalyticsEvents : BaseDisposable, IEventTracker
{
    const string FirstLaunchProcessed = "FIRST_LAUNCH_PROCESSED";
    const string FirstSessionProcessed = "FIRST_SESSION_PROCESSED";

    readonly IKeyValueStorage _storage;
    readonly FirebaseAnalyticsService _firebase;
    readonly AnalyticsServices _analytics;
    readonly bool _isFirstLaunch;

    /// <summary>Players in their first session. They count as new until the program ends, even after another sign-in.</summary>
    readonly HashSet<string> _newcomers = [];

    string? _userId;

    /// <param name="storage">The player's own local store.</param>
    public AnalyticsEvents(IKeyValueStorage storage)
    {
        _storage = storage;
        _isFirstLaunch = IsFirstTime(FirstLaunchProcessed);
        Remember(FirstLaunchProcessed);
        var log = new EventLog();
        _firebase = Own(new FirebaseAnalyticsService(new LocalFirebase(log)));
        _analytics = new(new AmplitudeAnalyticsService(log), _firebase, new AppsFlyerAnalyticsService(log), new FacebookAnalyticsService(log));
        // Attribution data arrive shortly after the first start on a device.
        if (IsFirstTime(FirstConversionDataProcessed)) Own(App.Clock.Unscaled.After(1, SimulateAttribution));
        else SimulateAttribution();
        Log.Written += OnLogWritten;
    }

    /// <summary>Whether Firebase is initialized. It also provides the remote config.</summary>
    public IReadOnlyObservableValue<bool> FirebaseInitialized => _firebase.IsInitialized;

    /// <summary>Returns the name under which a tutorial step is reported, or null to skip it.</summary>
    public Func<TutorialAnalyticsData, string?>? NameTutorialStep { get; set; }

    /// <summary>The English name of a tournament, so that reports don't depend on the player's language.</summary>
    public static string GetTranslatedTournamentName(string term) =>
        Translations.Find(term, "English") is { Length: > 0 } name ? name : term;

    public void Track(string eventName, AnalyticEventType type, IReadOnlyDictionary<string, object?>? parameters, bool isDefaultDataEnabled)
    {
        var data = new Dictionary<string, object>();
        foreach (var (name, value) in parameters ?? new Dictionary<string, object?>())
            if (AnalyticsText.Of(value) is { Length: > 0 } text) data[name] = text;
        data["event_category"] = type.ToSnakeCase();

        if (isDefaultDataEnabled)
            foreach (var name in DefaultProperties)
                if (_userProperties.GetValueOrDefault(name) is { } value) data.TryAdd(name, value);

        _analytics.Track(eventName, data);
    }

    public void SetUserId(string userId)
    {
        if (userId == _userId) _analytics.SetUserId(userId);
        else ChangeUser(userId);

        if (!_storage.Load(FirstSessionProcessed, false)) _newcomers.Add(userId);
        _storage.Save(FirstSessionProcessed, true);
    }

    /// <summary>Sends an event that the server recorded, with its properties.</summary>
    public void ProcessServerAnalyticEvent(
        string eventName, IReadOnlyDictionary<string, object?>? userProperties, IReadOnlyDictionary<string, object?>? eventProperties)
    {
        _analytics.SetUserProperties(userProperties ?? new Dictionary<string, object?>());
        Track(eventName, AnalyticEventType.Server, eventProperties, isDefaultDataEnabled: true);
    }

    protected override void OnDispose() => Log.Written -= OnLogWritten;

    /// <summary>Attribution belongs to the device and is kept; all other properties are reset.</summary>
    void ChangeUser(string userId)
    {
        _userId = userId;
        _userProperties.Clear();
        _analytics.ChangeUser(userId);
        foreach (var (name, value) in _conversionData?.GetProperties() ?? []) _userProperties[name] = value;
        _analytics.SetUserProperties(_userProperties);
    }

    // Returns null for zero, which means "unknown" here, so that the parameter is omitted.
    static object? UnlessZero<T>(T number) where T : INumber<T> => T.IsZero(number) ? null : number;

    static bool IsFirstTime(string key) => !App.Storage.Preferences.Has(key);

    static void Remember(string key)
    {
        App.Storage.Preferences.Set(key, 1);
        App.Storage.Preferences.Flush();
    }

    void TrackUser(string eventName, params (string Name, object? Value)[] parameters) =>
        Track(eventName, AnalyticEventType.User, parameters.ToDictionary(), isDefaultDataEnabled: true);

    void TrackSystem(string eventName, params (string Name, object? Value)[] parameters) =>
        Track(eventName, AnalyticEventType.System, parameters.ToDictionary(), isDefaultDataEnabled: true);
}
