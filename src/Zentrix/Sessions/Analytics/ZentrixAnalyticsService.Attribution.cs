using Velkor.Zentrix.Sessions.Analytics.AppsFlyer;

namespace Velkor.Zentrix.Sessions.Analytics;

// Where the player came from, as the attribution service finds out.
public sealed partial class ZentrixAnalyticsService
{
    const string FIRST_CONVERSION_DATA_PROCESSED = "FIRST_CONVERSION_DATA_PROCESSED";
    const string FIRST_ATTRIBUTION_DATA_PROCESSED = "FIRST_ATTRIBUTION_DATA_PROCESSED";

    readonly ObservableValue<AppsFlyerConversionData?> _conversionData = new();
    readonly ObservableValue<string?> _attributionData = new();

    void OnConversionData(AppsFlyerConversionData? data)
    {
        if (data is null) return;
        var properties = data.GetProperties();
        foreach (var (name, value) in properties) _userProperties[name] = value;
        _analytics.SetUserProperties(_userProperties);
        TrackOnce(FIRST_CONVERSION_DATA_PROCESSED, "first_conversion_data_received", properties);
    }

    void OnAttributionData(string? data)
    {
        if (string.IsNullOrEmpty(data)) return;
        TrackOnce(FIRST_ATTRIBUTION_DATA_PROCESSED, "first_attribution_data_received", new() { ["raw_attribution_data"] = data });
    }

    // Once on this device.
    void TrackOnce(string key, string eventName, Dictionary<string, object?> parameters)
    {
        if (!IsFirstTime(key)) return;
        Track(eventName, AnalyticEventType.SYSTEM, parameters, isDefaultDataEnabled: true);
        Remember(key);
    }
}
