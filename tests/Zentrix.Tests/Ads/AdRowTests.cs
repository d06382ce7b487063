/*
 * Runs rows of advertisements through ZentrixAdvertisementService on top of AdvertisementService
 * and a local server, with the screens replaced by commands and events that write to _diary. A
 * test picks the network's behaviour with a console command, starts a row, then moves simulated
 * time on through Run, Hide or Until. Questions to the player are answered by the helpers after
 * one simulated second, so a row goes on only while the test keeps the game running. The order of
 * the diary is compared, along with the server's count and the analytics log.
 */
using LocalServer;
using Newtonsoft.Json.Linq;
using Velkor.Engine;
using Velkor.Engine.Reactive;
using Velkor.Engine.Widgets;
using Velkor.Framework.Console;
using Velkor.Framework.Rx;
using Velkor.Zentrix.Ads;
using Velkor.Zentrix.Net;
using Zentrix.Tests.Net;
using Zentrix.Tests.Sessions.Analytics;
using static Velkor.Zentrix.Ads.AdsPopupScreenResult;
using static Velkor.Zentrix.Ads.AdvertisementType;

namespace Zentrix.Tests.Ads;

/// <summary>Rows of advertisements from the first wait to the server's count. What the player and the game do is noted in one diary.</summary>
public sealed class AdRowTests : IDisposable
{
    readonly OnlineGame _online = new();
    readonly TestSession _page;
    readonly TestAnalytics _analytics;
    readonly ObservableValue<AuthenticationData?> _player;
    readonly AdvertisementService _network;
    readonly ZentrixAdvertisementService _ads;
    /// <summary>
    /// Handed to both services, so that what _network raises when an advertisement opens reaches
    /// _ads. With separate objects the two would not be connected.
    /// </summary>
    readonly ReactiveEvent<AdvertisementWatchStats> _rewardedOpened = new();
    readonly ReactiveEvent<AdvertisementWatchStats> _interstitialOpened = new();
    readonly ObservableValue<MultipleAdsShowScreenData> _screen = new();
    readonly ObservableCommand _leave = new();
    readonly ObservableValue<uint> _adsViewed = new();
    readonly ObservableValue<double> _revenue = new();
    readonly List<string> _diary = [];

    public AdRowTests()
    {
        _page = new(_online);
        _analytics = new();
        _player = _online.SignUp();
        _network = new(new()
        {
            source = "iron_source",
            userId = new ObservableValue<string>(""),
            testAdScreen = null!,
            testAd = new ObservableValue<bool>(),
            rewardedAdvertisementOpenedEvent = _rewardedOpened,
            interstitialAdvertisementOpenedEvent = _interstitialOpened,
            soundsDisabled = new ObservableValue<bool>(),
        });
        _ads = new(new()
        {
            advertisementSettings = new(),
            apiHost = _online.Url,
            authData = _player,
            tournamentPassId = new ObservableValue<string?>("pass"),
            advertisement = _network,
            adsViewed = _adsViewed,
            lifetimeAdsRevenue = _revenue,
            rewardedAdvertisementOpenedEvent = _rewardedOpened,
            interstitialAdvertisementOpenedEvent = _interstitialOpened,
            multipleAdsShowScreenData = _screen,
            showMultipleAdsShowScreenCommand = Noted("show"),
            closeMultipleAdsShowScreenCommand = Noted("close"),
            manuallyCloseMultipleAdsShowScreenCommand = _leave,
            showNoAdsScreenCommand = Noted("no ads"),
            showNoAdsScreenWithRetryEvent = Asking("no ads, again?"),
            showWarningAdsScreenWithRetryEvent = Asking("skipped, again?"),
            showNoInternetConnectionScreenEvent = Retried("not counted"),
            analytics = _analytics.Service,
        });
        // Number 1 of 2 gives "1/2", and once the close button is enabled "1/2 may leave". Only
        // changes are noted, so the diary stays empty until a row starts.
        _screen.SubscribeToChanges(data => _diary.Add($"{data.watchNumber}/{data.totalCount}{(data.closeButtonEnabled ? " may leave" : "")}"));
    }

    public void Dispose()
    {
        _ads.Dispose();
        _network.Dispose();
        _analytics.Dispose();
        _page.Dispose();
        _online.Dispose();
    }

    [Fact]
    public void A_row_survives_everything_that_can_go_wrong()
    {
        Run("ads nofill");
        var row = _ads.ShowMultipleAdsAsync(new("gift", REWARDED, 2, retryAllowed: true), "ads_gift");
        Until(() => _screen.Value.closeButtonEnabled);
        // The time is compared without subtracting a start, so everything the game ran before the
        // row counts too. About 14.5 seconds must pass without an advertisement before leaving is
        // allowed.
        Assert.InRange(App.Clock.UnscaledTime, 14.5, 14.6);

        // The first one is closed early, then fails to open, then is watched, and the server hears of it only at the second try.
        Run("ads success");
        Until(IsAdOpen);
        _online.Game.Run(2);
        CloseAd();
        Until(() => _diary.Contains("skipped, again?"));
        Run("ads failure");
        Until(() => _diary.Contains("no ads, again?"));
        Run("ads success");
        // Three faults lead to a single "not counted", not three. The retry a second later gets
        // through without the advertisement being watched again, so the second WatchAd is already
        // for 2/2.
        _online.Faults.Next("ads/watch", Fault.LoseReply, Fault.Fail, Fault.Fail);
        WatchAd();
        Until(() => _diary.Contains("not counted"));
        WatchAd();

        Assert.Equal(2u, _online.Await(row));
        Until(() => _adsViewed.Value == 2);
        // "1/2" returns after the skip because leaving is no longer possible; after "no ads,
        // again?" the data stays the same and adds no entry. The number is raised once more after
        // the last advertisement, hence "3/2" before "close".
        Assert.Equal(
            ["1/2", "show", "1/2 may leave", "skipped, again?", "1/2", "no ads, again?", "not counted", "2/2", "3/2", "close"], _diary);
        Assert.Equal((2, _revenue.Value), CountedByServer());
    }

    [Fact]
    public void Analytics_hears_of_each_step_whose_advertisement_it_was()
    {
        Run("ads nofill");
        _ads.ShowMultipleAdsAsync(new(null, INTERSTITIAL, 1, retryAllowed: false), "tournament_after_game");
        _online.Game.Run(5);
        // Losing focus ends the measured wait: 5 seconds pass before hiding, so the event must say
        // time=5 and leave out the 10 hidden ones.
        Hide(10);
        _online.Game.Run(2);
        Run("ads failure");
        Until(() => _diary.Contains("close"));
        Run("ads success");
        var row = _ads.ShowMultipleAdsAsync(new("free_tournament", REWARDED, 1, retryAllowed: false), "tournament_before_game");
        WatchAd();
        _online.Await(row);
        Until(() => _adsViewed.Value == 1);

        const string Second = "type=free_tournament tournament_pass_id=pass ad_type=rewarded placement=tournament_before_game";
        // Other events are filtered out, and Assert.Collection takes exactly as many lines as it
        // has checks, in this order. An extra or missing ad_ event therefore fails the test.
        var sent = TestAnalytics.Sent().Where(line => line.StartsWith("ad_")).ToArray();
        Assert.Collection(sent,
            line => Assert.Matches("^ad_waiting_time reason=lost_focus placement=tournament_after_game time=5", line),
            line => Assert.StartsWith("ad_show_failed watch_status=fail tournament_pass_id=pass ad_type=interstitial placement=tournament_after_game", line),
            line => Assert.StartsWith("ad_waiting_time reason=ad_loaded placement=tournament_before_game", line),
            line => Assert.StartsWith($"ad_watch_start num=1 lifetime_ads_revenue=0 {Second}", line),
            line => Assert.StartsWith($"ad_watch_finish num=1 lifetime_ads_revenue={_revenue.Value} {Second}", line));
    }

    [Theory]
    [InlineData(true, "skipped, again?")]
    [InlineData(false, "close")]
    public void Whoever_waits_too_long_may_leave(bool retryAllowed, string next)
    {
        Run("ads nofill");
        var row = _ads.ShowMultipleAdsAsync(new(null, REWARDED, 1, retryAllowed), "ads_gift");
        _online.Game.Run(10);
        Hide(60);
        _online.Game.Run(3);
        // Hidden time does not count towards the wait: 10 + 3 = 13 visible seconds are still below
        // the 14.5 needed, although 73 have passed. The next 5 make 18, which is enough.
        Assert.False(_screen.Value.closeButtonEnabled);

        _online.Game.Run(5);
        Assert.True(_screen.Value.closeButtonEnabled);
        _leave.Execute();
        // Must stay below the one second after which Asking answers TRY_AGAIN. The row is then
        // still waiting for that answer if retrying is allowed, and finished if not.
        _online.Game.Run(0.1);
        // Entry 3 is the first after leaving: "1/1", "show" and "1/1 may leave" come before it.
        Assert.Equal(next, _diary[3]);
        Assert.Equal(!retryAllowed, row.IsCompleted);
    }

    [Fact]
    public void Nothing_to_watch_shows_nothing()
    {
        Assert.Equal(0u, _online.Await(_ads.ShowMultipleAdsAsync(new(null, REWARDED, 0, true), "ads_gift")));
        Assert.Empty(_diary);
    }

    static void Run(string command) => DeveloperConsole.Run(command);

    /// <summary>
    /// Tells an advertisement from other scenes by the ProgressBar in the top one and gives null
    /// without it. If several visible buttons are named "close", the last is taken.
    /// </summary>
    static Button? AdCloseButton() => App.Scenes.Top.Find<Velkor.Framework.Ui.ProgressBar>() is null
        ? null
        : App.Scenes.Top.FindAll<Button>().LastOrDefault(button => button.Node is { Name: "close", ActiveInHierarchy: true });

    static bool IsAdOpen() => AdCloseButton() is not null;

    void CloseAd() => _online.Game.Tap(AdCloseButton()!);

    void WatchAd()
    {
        Until(IsAdOpen);
        _online.Game.Run(8.5);
        CloseAd();
    }

    void Hide(double seconds)
    {
        _online.Game.IsHidden = true;
        _online.Game.Run(seconds);
        _online.Game.IsHidden = false;
    }

    /// <summary>
    /// Runs a frame between checks, so the game's clock goes on while the server works. The limit
    /// of 20 seconds is real time. A condition that already holds costs no frame.
    /// </summary>
    void Until(Func<bool> condition)
    {
        // The server answers in its own time.
        for (var start = Environment.TickCount64; !condition(); Thread.Sleep(0))
        {
            Assert.True(Environment.TickCount64 - start < 20_000, $"It never happened; the diary says {string.Join("; ", _diary)}");
            _online.Game.Frame();
        }
    }

    ObservableCommand Noted(string line)
    {
        var command = new ObservableCommand();
        command.Subscribe(() => _diary.Add(line));
        return command;
    }

    ReactiveEvent<Action<AdsPopupScreenResult>> Asking(string line)
    {
        var question = new ReactiveEvent<Action<AdsPopupScreenResult>>();
        question.Subscribe(answer =>
        {
            _diary.Add(line);
            App.Clock.Unscaled.After(1, () => answer(TRY_AGAIN));
        });
        return question;
    }

    ReactiveEvent<Action> Retried(string line)
    {
        var failed = new ReactiveEvent<Action>();
        failed.Subscribe(retry =>
        {
            _diary.Add(line);
            App.Clock.Unscaled.After(1, retry!);
        });
        return failed;
    }

    (int Count, double Revenue) CountedByServer()
    {
        using var http = new HttpClient();
        var player = new StringContent($$"""{"id": "{{_player.Value!.userId}}", "token": "{{_player.Value.token}}"}""");
        // Task.Run keeps the awaits off this thread, which blocks on Result and could not run
        // their continuations.
        var profile = JObject.Parse(Task.Run(async () => await (await http.PostAsync($"{_online.Url}profile/info", player)).Content.ReadAsStringAsync()).Result);
        return ((int)profile.SelectToken("$..ads_viewed")!, (double)profile.SelectToken("$..lifetime_ads_revenue")!);
    }
}
