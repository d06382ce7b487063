/*
 * Checks AdvertisementService by itself: which status a caller gets, how often loading is retried,
 * and what the advertisements look like in each language. Console commands set the outcome, and
 * _results gathers what the calls return as they complete, so its order is that of the endings.
 * Time is simulated and moves on through _page; it decides when something has loaded or goes by
 * itself.
 */
using Velkor.Engine;
using Velkor.Engine.Logging;
using Velkor.Engine.Reactive;
using Velkor.Engine.Widgets;
using Velkor.Framework.Console;
using Velkor.Framework.Localization;
using Velkor.Framework.Rx;
using Velkor.Zentrix.Ads;
using Velkor.Zentrix.Sessions;
using static Velkor.Zentrix.Ads.AdvertisementShowStatus;
using static Velkor.Zentrix.Ads.AdvertisementType;

namespace Zentrix.Tests.Ads;

public sealed class AdvertisementServiceTests : IDisposable
{
    readonly TestSession _page = new();
    readonly ObservableValue<bool> _testAd = new();
    /// <summary>
    /// Serves rewarded and interstitial advertisements alike, so one subscription hears of both
    /// kinds.
    /// </summary>
    readonly ReactiveEvent<AdvertisementWatchStats> _opened = new();
    readonly List<AdvertisementShowResult> _results = [];
    readonly AdvertisementService _service;

    public AdvertisementServiceTests() => _service = new(new()
    {
        source = "iron_source",
        userId = new ObservableValue<string>(""),
        testAdScreen = _page.Root.Instantiate(new ScreenViewsContent().TestAdScreenView),
        testAd = _testAd,
        rewardedAdvertisementOpenedEvent = _opened,
        interstitialAdvertisementOpenedEvent = _opened,
        soundsDisabled = new ObservableValue<bool>(),
    });

    public void Dispose()
    {
        _service.Dispose();
        _page.Dispose();
    }

    [Fact]
    public void One_is_shown_at_a_time_and_each_caller_hears_of_its_own()
    {
        Show(REWARDED);
        Assert.Equal(FAIL, Last.showStatus);

        _page.Game.Run(2);
        AdvertisementWatchStats opened = default;
        _opened.Subscribe(stats => opened = stats);
        Show(REWARDED);
        Show(INTERSTITIAL);
        Assert.Equal(WATCH_IN_PROGRESS, Last.showStatus);

        _page.Game.Run(9);
        Close();
        _page.Game.Run(1.1);
        // The interstitial was refused while the rewarded one was open, so its result came first
        // and this one is the third. Its statistics must equal those announced at the opening.
        Assert.Equal(new(SUCCESS, opened), Last);
        Assert.True(opened.revenue > 0);
        Assert.Equal(3, _results.Count);

        DeveloperConsole.Run("ads skip");
        Show(REWARDED);
        _page.Game.Run(4);
        Assert.Equal(SKIP, Last.showStatus);
    }

    [Fact]
    public void Without_any_advertisement_it_asks_ever_more_seldom()
    {
        var failures = new List<double>();
        void Note(string message, string stack, LogLevel level)
        {
            if (message.Contains("interstitial ad failed to load")) failures.Add(App.Clock.UnscaledTime);
        }

        DeveloperConsole.Run("ads nofill");
        Log.Written += Note;
        _page.Game.Run(300);
        Log.Written -= Note;

        // Loading takes a moment too.
        var pauses = failures.Zip(failures.Skip(1), (earlier, later) => Math.Floor(later - earlier));
        // Nine failures give eight pauses: 2 + 4 + 8 + 16 + 32 + 3 × 64 = 254 seconds. A tenth
        // would come 64 seconds later, after the 300 have run out.
        Assert.Equal([2, 4, 8, 16, 32, 64, 64, 64], pauses);
        Show(INTERSTITIAL);
        Assert.Equal(NOT_READY, Last.showStatus);
    }

    [Fact]
    public void The_test_screen_goes_by_itself()
    {
        _testAd.Value = true;
        Show(INTERSTITIAL);
        _page.Save("ad-test-screen");
        Assert.Empty(_results);
        _page.Game.Run(2.1);
        // No statistics belong to the test screen, so the result equals one made from the status
        // alone.
        Assert.Equal(new(SUCCESS), Last);
    }

    [Theory, InEveryLanguage]
    public void Pictures(string language)
    {
        Translations.Language = language;
        for (var i = 1; i <= 6; i++)
        {
            _page.Game.Run(2);
            Show(i < 6 ? REWARDED : INTERSTITIAL);
            _page.Save($"ad-{i}-{language}", after: i < 5 ? 4 : 8.5);
            Close();
        }
    }

    AdvertisementShowResult Last => _results[^1];

    void Show(AdvertisementType type)
    {
        var showing = _service.ShowAdvertisementAsync(type);
        // The callback has to run within Show if the call is already complete, because FAIL and
        // WATCH_IN_PROGRESS are asserted right after it.
        showing.OnCompleted(() => _results.Add(showing.GetResult()));
    }

    void Close() => _page.Game.Tap(App.Scenes.Top.FindAll<Button>().Last(button => button.Node is { Name: "close", ActiveInHierarchy: true }));
}
