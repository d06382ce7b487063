/*
 * Drives AdService without a server or a sequence: console commands choose how ads turn out, Run
 * moves simulated time, and Show collects the callers' results in _results. An ad needs time to
 * load, so a request at the very start fails and one two seconds later succeeds. Results are
 * ordered by when the calls end, not by when they start.
 */
using Velkor.Engine;
using Velkor.Engine.Logging;
using Velkor.Engine.Widgets;
using Velkor.Framework.Console;
using Velkor.Framework.Localization;
using Velkor.Zentrix.Ads;
using Velkor.Zentrix.Ads.Local;
using Velkor.Zentrix.Analytics;
using Velkor.Zentrix.Config;
using static Velkor.Zentrix.Ads.AdStatus;
using static Velkor.Zentrix.Config.AdType;

namespace Zentrix.Tests.Ads;

public sealed class AdServiceTests : IDisposable
{
    readonly TestSession _test = new();
    readonly List<AdResult> _results = [];
    readonly AdService _service;
    AdvertisementWatchStats _opened;

    public AdServiceTests() => _service = new(_test.Services);

    public void Dispose()
    {
        _service.Dispose();
        _test.Dispose();
    }

    [Fact]
    public void Only_one_ad_is_shown_at_a_time_and_each_caller_gets_its_own_result()
    {
        Show(Rewarded);
        Assert.Equal(Fail, Last.Status);

        _test.Game.Run(2);
        Show(Rewarded);
        Show(Interstitial);
        Assert.Equal(WatchInProgress, Last.Status);

        _test.Game.Run(9);
        Close();
        // The refused second call ended first, so its result is the second entry and the ad's own
        // is the third.
        Assert.Equal(new(Success, _opened), Last);
        Assert.True(_opened.Revenue > 0);
        Assert.Equal(3, _results.Count);

        _test.Game.Run(1);
        DeveloperConsole.Run("ads skip");
        Show(Rewarded);
        _test.Game.Run(4);
        Assert.Equal(Skip, Last.Status);
    }

    [Fact]
    public void Failed_ad_loads_are_retried_with_exponential_backoff()
    {
        var failures = new List<double>();
        void RecordFailure(string message, string stack, LogLevel level)
        {
            if (message.Contains("interstitial ad failed to load")) failures.Add(App.Clock.UnscaledTime);
        }

        DeveloperConsole.Run("ads nofill");
        Log.Written += RecordFailure;
        _test.Game.Run(300);
        Log.Written -= RecordFailure;

        // The delays are rounded down, because loading also takes a moment.
        var delays = failures.Zip(failures.Skip(1), (earlier, later) => Math.Floor(later - earlier));
        // The wait doubles from 2 up to 64 seconds and stays there. The eight delays add up to
        // 254; another 64 would go beyond the 300 simulated seconds.
        Assert.Equal([2, 4, 8, 16, 32, 64, 64, 64], delays);
        Show(Interstitial);
        Assert.Equal(NotReady, Last.Status);
    }

    [Fact]
    public void The_test_ad_closes_by_itself()
    {
        _test.Game.Device.IsDevelopmentEditor = true;
        Show(Interstitial);
        _test.Game.Run(2.9);
        Assert.Empty(_results);
        _test.Game.Run(0.2);
        Assert.Equal(new(Success), Last);
    }

    [Theory, InEveryLanguage]
    public void Ads_show_no_untranslated_terms(string language)
    {
        Translations.Language = language;
        for (var i = 1; i <= 6; i++)
        {
            _test.Game.Run(2);
            Show(i < 6 ? Rewarded : Interstitial);
            // Ads 1 to 4 are pictured after 4 seconds, 5 (rewarded) and 6 (interstitial) after
            // 8.5, so both kinds are also seen late.
            _test.SaveScreenshot($"ad-{i}-{language}", after: i < 5 ? 4 : 8.5);
            Close();
        }
    }

    internal static AdScreen AdExample() => new(isRewarded: true);

    AdResult Last => _results[^1];

    /// <summary>
    /// With async void the test goes on while the ad is open. A call that is refused at once has
    /// added its result before Show returns, which the asserts right after it rely on.
    /// </summary>
    async void Show(AdType type) => _results.Add(await _service.ShowAsync(type, stats => _opened = stats));

    void Close() => _test.Game.Tap(App.Scenes.Root.Find<AdScreen>()!.Node.FindAll<Button>().Single(button => button.Node.Name == "close"));
}
