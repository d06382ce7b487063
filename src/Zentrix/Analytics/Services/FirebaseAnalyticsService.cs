using System.Globalization;

namespace Velkor.Zentrix.Analytics.Services;

/// <summary>Firebase receives all events in order, once it is initialized.</summary>
public sealed class FirebaseAnalyticsService : BaseDisposable, IAnalyticsService
{
    const double SecondsBetweenTries = 10;

    readonly IFirebase _firebase;
    readonly ObservableValue<bool> _isInitialized = new();
    readonly Queue<Action> _deferredCalls = [];
    readonly HashSet<string> _userProperties = [];
    readonly IDisposable _queueTimer;

    public FirebaseAnalyticsService(IFirebase firebase)
    {
        _firebase = firebase;
        _queueTimer = Own(App.Clock.Unscaled.Every(SecondsBetweenTries, TryRunDeferredCalls));
        Start();
    }

    public IReadOnlyObservableValue<bool> IsInitialized => _isInitialized;

    public void Send(string eventName, IReadOnlyDictionary<string, object> data)
    {
        var parameters = data.ToDictionary(entry => entry.Key, entry => Parse(AnalyticsText.Of(entry.Value)));
        RunOrDefer(() => _firebase.LogEvent(eventName, parameters));
    }

    public void SetUserProperties(IReadOnlyDictionary<string, object> data)
    {
        foreach (var (name, value) in data)
        {
            var text = AnalyticsText.Of(value);
            _userProperties.Add(name);
            RunOrDefer(() => _firebase.SetUserProperty(name, text));
        }
    }

    public void SetUserId(string id) => RunOrDefer(() => _firebase.SetUserId(id));

    public void ForgetUser()
    {
        foreach (var name in _userProperties) RunOrDefer(() => _firebase.SetUserProperty(name, null));
        _userProperties.Clear();
    }

    async void Start()
    {
        try
        {
            var status = await WhileAlive(_firebase.CheckAndFixDependenciesAsync());
            if (status == DependencyStatus.Available) _firebase.Start();
            else Log.Error($"Firebase: Could not resolve all firebase dependencies: {status}");
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
        // Also set if Firebase can't start: the game waits for this, and works without it.
        _isInitialized.Value = true;
    }

    // Doesn't accept thousands separators, because "1,5" would become 15.
    static object Parse(string text)
    {
        if (long.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number)) return number;
        if (double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var fraction)) return fraction;
        return text;
    }

    // A new call waits until all queued calls were made, to keep the order.
    void RunOrDefer(Action call)
    {
        if (_isInitialized.Value && _deferredCalls.Count == 0) call();
        else _deferredCalls.Enqueue(call);
    }

    void TryRunDeferredCalls()
    {
        if (!_isInitialized.Value) return;
        _queueTimer.Dispose();
        while (_deferredCalls.TryDequeue(out var call)) AnalyticsGuard.Run(call);
    }
}
