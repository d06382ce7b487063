using Velkor.Zentrix.Analytics.Services;

namespace Velkor.Zentrix.Analytics;

// Attribution: which campaign brought the player.
public sealed partial class AnalyticsEvents
{
    const string FirstConversionDataProcessed = "FIRST_CONVERSION_DATA_PROCESSED";

    AppsFlyerConversionData? _conversionData;

    /// <summary>The service sends more data over time. Missing fields keep their value.</summary>
    public void OnConversionData(string json)
    {
        _conversionData ??= new() { Id = AppsFlyerAnalyticsService.DeviceId };
        JsonConverter.PopulateObject(_conversionData, json);
        var properties = _conversionData.GetProperties();
        foreach (var (name, value) in properties) _userProperties[name] = value;
        _analytics.SetUserProperties(_userProperties);
        if (!IsFirstTime(FirstConversionDataProcessed)) return;
        Track("first_conversion_data_received", AnalyticEventType.System, properties, isDefaultDataEnabled: true);
        Remember(FirstConversionDataProcessed);
    }

    /// <summary>Simulated attribution: every install is organic.</summary>
    void SimulateAttribution() => OnConversionData("""{ "af_status": "Organic" }""");
}
