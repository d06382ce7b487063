/*
 * Hands attribution data to the analytics service twice and checks that only the first is sent,
 * after a second of game time and a cleared log have kept earlier events out of the comparison.
 */
using Velkor.Engine;
using Velkor.Extras.AnalyticsRelay;
using Zentrix.Tests.Analytics;

namespace Extras.Tests.AnalyticsRelay;

public sealed class AttributionExtensionsTests
{
    [Fact]
    public void Attribution_data_is_reported_once_per_device()
    {
        using var game = new Headless();
        using var analytics = new TestAnalytics();
        game.Run(1);
        TestAnalytics.ClearLog();

        analytics.Service.OnAttributionData("first");
        analytics.Service.OnAttributionData("second");

        Assert.Equal(["first_attribution_data_received raw_attribution_data=first event_category=system"], TestAnalytics.Sent());
    }
}
