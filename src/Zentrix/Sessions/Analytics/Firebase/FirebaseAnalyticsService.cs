/*
 * Converts events and properties for Firebase and holds calls back until firebaseInitialized is
 * true. A timer looks at that flag at intervals; once it is set, the timer stops and the waiting
 * calls run in order. While anything waits, new calls join the end of the queue even if the flag
 * is already true, so none overtakes another.
 */
using System.Globalization;

namespace Velkor.Zentrix.Sessions.Analytics.Firebase;

/// <summary>App analytics gets everything once the service is there, in the order it came.</summary>
public sealed class FirebaseAnalyticsService : BaseDisposable, IAnalyticsService
{
    const double QUEUE_WORKER_INTERVAL_SECOND = 10;

    readonly Ctx _ctx;
    readonly Queue<Action> _deferredCalls = [];
    /// <summary>
    /// Names given since the last ForgetUser, which needs them to remove the properties one by one.
    /// </summary>
    readonly HashSet<string> _userProperties = [];
    readonly IDisposable _queueTimer;

    public readonly record struct Ctx
    {
        public required IFirebase firebase { get; init; }
        public required ReadOnlyObservableValue<bool> firebaseInitialized { get; init; }
    }

    public FirebaseAnalyticsService(Ctx ctx)
    {
        _ctx = ctx;
        _queueTimer = AddUnsafe(App.Clock.Unscaled.Every(QUEUE_WORKER_INTERVAL_SECOND, TryRunDeferredCalls));
    }

    public void Send(string eventName, IReadOnlyDictionary<string, object> data)
    {
        // Converted now and not when the call runs, so a deferred event keeps the values it had
        // when it was sent.
        var parameters = data.ToDictionary(entry => entry.Key, entry => Typed(AnalyticsText.Of(entry.Value)));
        RunOrDefer(() => _ctx.firebase.LogEvent(eventName, parameters));
    }

    public void SetUserProperties(IReadOnlyDictionary<string, object> data)
    {
        foreach (var (name, value) in data)
        {
            var text = AnalyticsText.Of(value);
            _userProperties.Add(name);
            RunOrDefer(() => _ctx.firebase.SetUserProperty(name, text));
        }
    }

    public void SetUserId(string id) => RunOrDefer(() => _ctx.firebase.SetUserId(id));

    public void ForgetUser()
    {
        // Removals take the same queue, so a property that still waits to be set is set first and
        // removed after.
        foreach (var name in _userProperties) RunOrDefer(() => _ctx.firebase.SetUserProperty(name, null));
        _userProperties.Clear();
    }

    public void Flush() { }

    // Group separators aren't allowed for: "1,5" is no 15.
    static object Typed(string text)
    {
        // Whole numbers are tried first, since the double parser would take them too: "42" becomes
        // the long 42, "1.5" the double 1.5. A whole number too large for a long, such as
        // 9223372036854775808, becomes a double.
        if (long.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number)) return number;
        if (double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var fraction)) return fraction;
        return text;
    }

    // What waits already goes first.
    void RunOrDefer(Action call)
    {
        if (_ctx.firebaseInitialized.Value && _deferredCalls.Count == 0) call();
        else _deferredCalls.Enqueue(call);
    }

    void TryRunDeferredCalls()
    {
        if (!_ctx.firebaseInitialized.Value) return;
        // With the flag set and the queue empty, RunOrDefer calls directly, so no timer is needed.
        // The waiting calls are guarded one by one, as the guard around their sender has long
        // ended, and a failing one doesn't hold up the rest.
        _queueTimer.Dispose();
        while (_deferredCalls.TryDequeue(out var call)) Sending.Run(call);
    }
}
