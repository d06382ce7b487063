/*
 * Plays whole ad sequences with AdSequenceRunner, AdService and a local server, and acts as the
 * player by tapping the actual screens. WaitUntil drives the game frame by frame and has
 * RecordScreen look at the screen after each one, so _screens becomes the order in which the
 * player saw things. Frames that pass in _online.Game.Run are not looked at, so a screen shown
 * only then would be missing from the list. The tests compare that list, the sequence's result,
 * the server's count and the analytics log.
 */
using LocalServer;
using Velkor.Engine;
using Velkor.Engine.Nodes;
using Velkor.Engine.Widgets;
using Velkor.Framework.Console;
using Velkor.Zentrix.Account;
using Velkor.Zentrix.Ads;
using Velkor.Zentrix.Ads.Local;
using Velkor.Zentrix.Sessions;
using Zentrix.Tests.Analytics;
using Zentrix.Tests.Net;
using static Velkor.Zentrix.Config.AdType;

namespace Zentrix.Tests.Ads;

/// <summary>Ad sequences, from the first wait until the server has counted the ads. Records the screens that the player sees in between.</summary>
public sealed class AdSequenceTests : IDisposable
{
    /// <summary>
    /// Not a text on the screen, unlike the three below: RecordScreen puts it in place of a "Video"
    /// text when the sequence screen has a visible close button.
    /// </summary>
    const string CanCancel = "can cancel";
    const string Skipped = "Almost there!";
    const string Nothing = "No videos right now";
    const string NotCounted = "That didn't work";

    readonly OnlineGame _online = new();
    readonly TestSession _test;
    readonly AdService _service;
    readonly AdSequenceRunner _ads;
    readonly List<string> _screens = [];

    public AdSequenceTests()
    {
        _test = new(_online);
        _service = new(_test.Services);
        _ads = new(_test.Session, _service) { FindTournamentPassId = () => "pass" };
    }

    public void Dispose()
    {
        _ads.Dispose();
        _service.Dispose();
        _test.Dispose();
        _online.Dispose();
    }

    [Fact]
    public void An_ad_sequence_continues_after_skipped_failed_and_uncounted_ads()
    {
        Run("ads nofill");
        var sequence = _ads.WatchAsync(new("gift", Rewarded, 2, RetryAllowed: true), "ads_gift");
        var start = App.Clock.UnscaledTime;
        WaitUntil(() => _screens.Contains(CanCancel));
        Assert.InRange(App.Clock.UnscaledTime - start, 14.5, 14.6);

        // The first ad is closed early, then fails to open, then is watched, and reporting it succeeds only at the second attempt.
        Run("ads success");
        WaitUntil(IsAdOpen);
        _online.Game.Run(2);
        CloseAd();
        TryAgainAfter(Skipped);
        Run("ads failure");
        TryAgainAfter(Nothing);
        Run("ads success");
        _online.Faults.Next("ads/watch", Fault.LoseResponse, Fault.Fail, Fault.Fail);
        WatchAd();
        // "Try again" repeats the report here, not the ad: the WatchAd that follows is for the
        // second one, as the result of 2 shows.
        TryAgainAfter(NotCounted);
        WatchAd();

        Assert.Equal(2u, _online.Await(sequence));
        WaitUntil(() => Player.AdsViewed.Value == 2);
        // Each retry brings "Video 1 of 2" back, since the popup's text was recorded in place of
        // it. The empty entry at the end says that none of the known texts is visible any more.
        Assert.Equal(
            [
                "Video 1 of 2", CanCancel, Skipped, "Video 1 of 2", Nothing, "Video 1 of 2", NotCounted,
                "Video 1 of 2", "Video 2 of 2", "",
            ],
            _screens);
        // Asks the server afresh, so that the player's local count and revenue are checked against
        // what it has stored.
        var counted = _online.Await(PlayerProfile.FetchAsync(_test.Session.Server));
        Assert.Equal((2u, Player.LifetimeAdsRevenue.Value), (counted.AdsViewed, counted.LifetimeAdsRevenue));
    }

    [Fact]
    public void Every_analytics_event_of_an_ad_contains_its_placement()
    {
        Run("ads nofill");
        _ads.WatchAsync(new(null, Interstitial, 1, RetryAllowed: false), "tournament_after_game");
        _online.Game.Run(5);
        Hide(10);
        _online.Game.Run(2);
        Run("ads failure");
        WaitUntil(() => _test.Game.Sees(Nothing));
        _test.Tap("Got it");
        Run("ads success");
        var sequence = _ads.WatchAsync(new("free_tournament", Rewarded, 1, RetryAllowed: false), "tournament_before_game");
        WatchAd();
        _online.Await(sequence);
        WaitUntil(() => Player.AdsViewed.Value == 1);

        const string Second = "type=free_tournament tournament_pass_id=pass ad_type=rewarded placement=tournament_before_game";
        var sent = TestAnalytics.Sent().Where(line => line.StartsWith("ad_")).ToArray();
        Assert.Collection(sent,
            line => Assert.Matches("^ad_waiting_time reason=lost_focus placement=tournament_after_game time=5", line),
            line => Assert.StartsWith("ad_show_failed watch_status=fail tournament_pass_id=pass ad_type=interstitial placement=tournament_after_game", line),
            line => Assert.StartsWith("ad_waiting_time reason=ad_loaded placement=tournament_before_game", line),
            line => Assert.StartsWith($"ad_watch_start num=1 lifetime_ads_revenue=0 {Second}", line),
            line => Assert.StartsWith($"ad_watch_finish num=1 lifetime_ads_revenue={Player.LifetimeAdsRevenue.Value} {Second}", line));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Players_can_leave_the_ad_screen_after_waiting_too_long(bool retryAllowed)
    {
        Run("ads nofill");
        var sequence = _ads.WatchAsync(new(null, Rewarded, 1, retryAllowed), "ads_gift");
        _online.Game.Run(10);
        Hide(60);
        _online.Game.Run(3);
        // 10 + 3 visible seconds fall short of the 14.5 needed, and the 60 hidden ones do not
        // count. After 5 more, 18 have passed and the button must be there.
        Assert.Null(FindClose<AdSequenceScreen>());

        _online.Game.Run(5);
        _online.Game.Tap(FindClose<AdSequenceScreen>()!);
        _online.Game.Run(0.5);
        // Leaving counts as skipping. With a retry allowed the popup asks first and "Discard
        // score" ends the sequence; without it the sequence ends by itself. Both give 0 watched
        // ads.
        Assert.Equal(retryAllowed, _test.Game.Sees(Skipped));
        if (retryAllowed) _test.Tap("Discard score");
        Assert.Equal(0u, _online.Await(sequence));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_skipped_ad_can_be_retried_if_allowed_and_taps_outside_dont_give_up(bool retryAllowed)
    {
        var sequence = _ads.WatchAsync(new(null, Rewarded, 1, retryAllowed), "ads_gift");
        WaitUntil(IsAdOpen);
        _online.Game.Run(1);
        CloseAd();
        _online.Game.Run(1);
        // A tap near the corner, beside the popup. If it gave up the retry, the sequence would end
        // and IsCompleted would be true although retrying is allowed.
        _online.Game.Tap(new System.Numerics.Vector2(10, 10));

        Assert.Equal(retryAllowed, _test.Game.Sees(Skipped));
        Assert.Equal(!retryAllowed, sequence.IsCompleted);
        Assert.False(_test.Game.Sees(Nothing));
    }

    [Fact]
    public void An_empty_ad_sequence_opens_no_screen()
    {
        Assert.Equal(0u, _online.Await(_ads.WatchAsync(new(null, Rewarded, 0, true), "ads_gift")));
        Assert.Null(_test.Root.Find<AdSequenceScreen>());
    }

    internal static AdSequenceScreen SequenceExample()
    {
        var screen = new AdSequenceScreen(3);
        screen.ShowLoading(1);
        return screen;
    }

    PlayerState Player => _test.Session.Player;

    static void Run(string command) => DeveloperConsole.Run(command);

    /// <summary>
    /// Null means that T is not there or has no visible close button. SingleOrDefault throws if
    /// there are two, so a second one does not go unnoticed.
    /// </summary>
    static Button? FindClose<T>() where T : Component =>
        App.Scenes.Root.Find<T>()?.Node.FindAll<Button>().SingleOrDefault(button => button.Node is { Name: "close", ActiveInHierarchy: true });

    static bool IsAdOpen() => FindClose<AdScreen>() is not null;

    void CloseAd() => _online.Game.Tap(FindClose<AdScreen>()!);

    void WatchAd()
    {
        WaitUntil(IsAdOpen);
        _online.Game.Run(8.5);
        CloseAd();
    }

    void TryAgainAfter(string title)
    {
        // Compares the last entry, because the same popup may stand earlier in the list. Something
        // must have been recorded before, or the index throws on the first check.
        WaitUntil(() => _screens[^1] == title);
        _online.Game.Run(0.5);
        _test.Tap("Try again");
    }

    void Hide(double seconds)
    {
        _online.Game.IsHidden = true;
        _online.Game.Run(seconds);
        _online.Game.IsHidden = false;
    }

    void WaitUntil(Func<bool> condition)
    {
        // The server responds in real time, not in simulated time.
        for (var start = Environment.TickCount64; !condition(); Thread.Sleep(0))
        {
            Assert.True(Environment.TickCount64 - start < 20_000, $"Waited in vain. The player has seen: {string.Join("; ", _screens)}");
            _online.Game.Frame();
            RecordScreen();
        }
    }

    void RecordScreen()
    {
        // The popups come first so that they win over a "Video" text visible at the same time.
        string[] texts = [Skipped, Nothing, NotCounted, "Video 1 of 2", "Video 2 of 2"];
        var shown = texts.FirstOrDefault(_test.Game.Sees) ?? "";
        if (shown.StartsWith("Video") && FindClose<AdSequenceScreen>() is not null) shown = CanCancel;
        // Only a change adds an entry, however many frames a screen lasts. On an empty list
        // LastOrDefault gives null, which differs from "", so even a first empty screen is
        // recorded.
        if (_screens.LastOrDefault() != shown) _screens.Add(shown);
    }
}
