/*
 * Turns callbacks of the attribution service into changes of two observables, while failures are
 * only logged. SetCtx has to come before the first successful callback, because those handlers
 * read _ctx.
 */
using Velkor.Zentrix.Net.Json;

namespace Velkor.Zentrix.Sessions.Analytics.AppsFlyer;

/// <summary>What the attribution service calls back.</summary>
public sealed class AppsFlyerConversionDataReceiver : BaseViewBehaviour
{
    Ctx _ctx;

    public readonly record struct Ctx
    {
        public required IAppsFlyer appsFlyer { get; init; }
        public required ObservableValue<AppsFlyerConversionData?> conversionData { get; init; }
        public required ObservableValue<string?> attributionData { get; init; }
    }

    public void SetCtx(Ctx ctx) => _ctx = ctx;

    /// <summary>The service learns more over time; what it leaves out this time stays known.</summary>
    public void OnConversionDataSuccess(string json)
    {
        // The first answer creates the object with the device id, and later ones fill that same
        // object.
        var data = _ctx.conversionData.Value ?? new AppsFlyerConversionData { id = _ctx.appsFlyer.DeviceId };
        JsonConverter.PopulateObject(data, json);
        // From the second answer on the reference is the one already held, so a comparison would
        // see no change; listeners are told regardless.
        _ctx.conversionData.SetAndNotify(data);
    }

    public void OnConversionDataFail(string error) => Debug.LogError($"Get conversion data fail. Error is \"{error}\"");

    public void OnAppOpenAttribution(string data) => _ctx.attributionData.Value = data;

    public void OnAppOpenAttributionFailure(string error) => Debug.LogError($"App open attribution fail. Error is \"{error}\"");
}
