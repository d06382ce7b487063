using Velkor.Zentrix.Sessions.Analytics.Services;

namespace Velkor.Zentrix.Sessions.Analytics;

// Where the player came from, as the attribution service finds out.
public sealed partial class ZentrixAnalyticsService
{
    const string FirstConversionDataProcessed = "FIRST_CONVERSION_DATA_PROCESSED";
    const string FirstAttributionDataProcessed = "FIRST_ATTRIBUTION_DATA_PROCESSED";

    AppsFlyerConversionData? _conversionData;

    /// <summary>The service learns more over time; what it leaves out this time stays known.</summary>
    public void OnConversionData(string json)
    {
        _conversionData ??= new() { Id = AppsflyerAnalyticsService.DeviceId };
        JsonConverter.PopulateObject(_conversionData, json);
        var properties = _conversionData.GetProperties();
        foreach (var (name, value) in properties) _userProperties[name] = value;
        _analytics.SetUserProperties(_userProperties);
        TrackOnce(FirstConversionDataProcessed, "first_conversion_data_received", properties);
    }

    /// <summary>An advertisement's link opened the program.</summary>
    public void OnAttributionData(string data)
    {
        if (data != "") TrackOnce(FirstAttributionDataProcessed, "first_attribution_data_received", new() { ["raw_attribution_data"] = data });
    }

    // Once on this device.
    void TrackOnce(string key, string eventName, Dictionary<string, object?> parameters)
    {
        if (!IsFirstTime(key)) return;
        Track(eventName, AnalyticEventType.System, parameters, isDefaultDataEnabled: true);
        Remember(key);
    }
}
