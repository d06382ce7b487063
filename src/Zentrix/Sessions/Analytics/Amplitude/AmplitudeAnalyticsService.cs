/*
 * Forwards calls straight to IAmplitude, with no queue and no conversion of values. Starting is
 * guarded by Sending.Run, so a failure is logged and the object is still created. The other calls
 * have no guard of their own and rely on the one in AnalyticsService.ForEach.
 */
namespace Velkor.Zentrix.Sessions.Analytics.Amplitude;

/// <summary>Product analytics gets everything as it is.</summary>
public sealed class AmplitudeAnalyticsService : BaseDisposable, IAnalyticsService
{
    readonly IAmplitude _amplitude;

    public readonly record struct Ctx
    {
        public required IAmplitude amplitude { get; init; }
        public required string apiKey { get; init; }
        public required bool enableLog { get; init; }
    }

    public AmplitudeAnalyticsService(Ctx ctx)
    {
        _amplitude = ctx.amplitude;
        Sending.Run(() => _amplitude.Start(ctx.apiKey, ctx.enableLog));
    }

    public void Send(string eventName, IReadOnlyDictionary<string, object> data) => _amplitude.LogEvent(eventName, data);

    public void SetUserProperties(IReadOnlyDictionary<string, object> data) => _amplitude.SetUserProperties(data);

    public void SetUserId(string id) => _amplitude.SetUserId(id);

    // The service keeps the properties of each user id apart.
    public void ForgetUser() { }

    /// <summary>
    /// AnalyticsService asks for this when the game is paused.
    /// </summary>
    public void Flush() => _amplitude.UploadEvents();
}
