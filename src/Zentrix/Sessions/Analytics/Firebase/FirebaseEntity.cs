/*
 * Checks Firebase's dependencies, starts it if they are available, and then sets
 * firebaseInitialized, on which FirebaseAnalyticsService releases its waiting calls. The
 * constructor may return before the check is done, so users have to watch the flag.
 */
namespace Velkor.Zentrix.Sessions.Analytics.Firebase;

/// <summary>Starts the service and says when it can be used.</summary>
public sealed class FirebaseEntity : BaseDisposable
{
    readonly Ctx _ctx;

    public readonly record struct Ctx
    {
        public required IFirebase firebase { get; init; }
        public required bool crashlyticsReportUncaughtExceptionsAsFatal { get; init; }
        public required bool analyticsEnableDataCollection { get; init; }
        public required TimeSpan analyticsSessionTimeoutDuration { get; init; }
        public required ObservableValue<bool> firebaseInitialized { get; init; }
    }

    public FirebaseEntity(Ctx ctx)
    {
        _ctx = ctx;
        Start();
    }

    /// <summary>
    /// Nobody can await an async void method, so its exceptions are caught inside; the
    /// constructor's caller couldn't catch one thrown after the await.
    /// </summary>
    async void Start()
    {
        try
        {
            var status = await Keep(_ctx.firebase.CheckAndFixDependenciesAsync());
            if (status == DependencyStatus.Available)
                _ctx.firebase.Start(
                    _ctx.crashlyticsReportUncaughtExceptionsAsFatal, _ctx.analyticsEnableDataCollection, _ctx.analyticsSessionTimeoutDuration);
            else
                Debug.LogError($"Firebase: Could not resolve all firebase dependencies: {status}");
        }
        catch (Exception error)
        {
            // Failures of both the check and the start end here, so the flag below is still
            // reached.
            Debug.LogException(error);
        }

        // Also when it can't start: the player waits for this, and plays as well without it.
        _ctx.firebaseInitialized.Value = true;
    }
}
