/*
 * Tracks the raw attribution string as a system event, then stores a flag in the preferences that
 * makes later calls return early.
 */
using Velkor.Engine;
using Velkor.Zentrix.Analytics;

namespace Velkor.Extras.AnalyticsRelay;

public static class AttributionExtensions
{
    const string FirstAttributionDataProcessed = "FIRST_ATTRIBUTION_DATA_PROCESSED";

    /// <summary>Reports, once per device, that the link of an advertisement has opened the program.</summary>
    public static void OnAttributionData(this IEventTracker analytics, string data)
    {
        var preferences = App.Storage.Preferences;
        // Empty data returns before the flag is set, so a later call with real data still reports.
        if (data == "" || preferences.Has(FirstAttributionDataProcessed)) return;
        var parameters = new Dictionary<string, object?> { ["raw_attribution_data"] = data };
        analytics.Track("first_attribution_data_received", AnalyticEventType.System, parameters, isDefaultDataEnabled: true);
        // Set after Track, so an exception there leaves the next call free to try again.
        preferences.Set(FirstAttributionDataProcessed, 1);
        preferences.Flush();
    }
}
