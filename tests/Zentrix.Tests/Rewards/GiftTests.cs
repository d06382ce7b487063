using LocalServer;
using Velkor.Engine;
using Velkor.Engine.Logging;
using Velkor.Engine.Widgets;
using Velkor.Framework.Localization;
using Velkor.Zentrix.Ads.Local;
using Velkor.Zentrix.Menu;
using Velkor.Zentrix.Rewards;
using Zentrix.Tests.Menu;
using Zentrix.Tests.Net;
using Zentrix.Tests.Progress;

namespace Zentrix.Tests.Rewards;

public sealed class GiftTests : IDisposable
{
    readonly OnlineGame _online = new();
    readonly TestSession _test;
    readonly MenuFixture _menu;

    public GiftTests()
    {
        _test = new(_online);
        _menu = new(_test);
        _test.Session.Wallet.Update(new() { SoftBalance = 500 });
        _online.Await(_menu.Gifts.LoadAsync());
        _test.Session.Open(_menu.Menu);
        _online.Game.Run(1);
    }

    [Theory, InEveryLanguage]
    public void The_menu_shows_the_number_of_new_gifts_until_the_player_opens_their_page(string language)
    {
        Translations.Language = language;
        var newCount = _test.Root.Find<GiftTab>()!.NewCount;
        Assert.Equal(2, newCount.Value);
        _test.Session.Player.GamesCount.Value = 1;
        _online.Await(_menu.Bonus.LoadAsync());
        Assert.Equal(3, newCount.Value);
        _test.SaveScreenshot($"gifts-news-{language}");
        _menu.Menu.Show(MenuTab.Gift);
        _test.SaveScreenshot($"gifts-{language}");
        Assert.Equal(0, newCount.Value);
    }

    [Fact]
    public void A_gift_is_paid_and_animated_only_once_even_if_the_response_is_lost()
    {
        _menu.Menu.Show(MenuTab.Gift);
        _online.Game.Run(1);
        _online.Faults.Next("gifts/claim", Fault.LoseResponse);
        _test.Tap("Claim");
        _online.WaitUntil(() => Gems == 540);
        Assert.True(_test.Game.Sees("500"), "Nothing has arrived yet");
        for (var picture = 1; picture <= 5; picture++)
        {
            _online.Game.Run(0.2);
            _test.Game.SavePicture(TestSession.PathOfScreenshot($"gift-flight-{picture}"));
        }
        _online.Game.Run(1);
        Assert.True(_test.Game.Sees("540") && !_test.Game.Sees("Claim"));

        _online.Game.Time.Advance(20 * 60 * 60);
        _online.Game.Run(1);
        _test.Tap("Claim");
        _online.WaitUntil(() => Gems == 580);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Gifts_reopen_after_a_clock_that_was_ahead_is_corrected(bool isReloading)
    {
        var (gate, isRequested) = (new TaskCompletionSource(), false);
        if (isReloading) _online.Faults.Next("gifts/list", Fault.HoldResponse(() =>
        {
            isRequested = true;
            return gate.Task;
        }));
        _menu.Menu.Show(MenuTab.Gift);
        _online.Game.Time.UtcNow = _online.Game.Time.UtcNow.AddYears(1);
        _online.Game.Run(1);
        _test.Tap("Claim");
        _online.WaitUntil(() => Gems == 540 && isRequested == isReloading && !_test.Game.Sees("Claim"));

        _online.Game.Time.UtcNow = _online.Game.Time.UtcNow.AddYears(-1);
        _online.Game.Run(1);
        gate.SetResult();
        _online.WaitUntil(() => _test.Game.Sees("Claim"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_gift_is_animated_only_when_the_new_balance_is_known_however_late(bool isRefused)
    {
        _menu.Menu.Show(MenuTab.Gift);
        _online.Game.Run(1);
        var gate = new TaskCompletionSource();
        if (isRefused) _online.Faults.Always("profile/info", Fault.Respond("""{"success": false, "error": {"code": "maintenance"}}"""));
        else _online.Faults.Next("profile/info", Fault.HoldResponse(() => gate.Task));
        _test.Tap("Claim");
        _test.Session.Wallet.Update(new() { SoftBalance = 500 });
        Assert.True(_test.InputBlock.Active);
        _online.WaitUntil(() => !_test.InputBlock.Active);
        _online.Game.Run(0.5);
        Assert.True(_test.Game.Sees("500"));

        _online.Faults.Clear();
        gate.SetResult();
        _online.WaitUntil(() => Gems == 540);
        _online.Game.Run(0.3);
        Assert.True(_test.Game.Sees("500"), "It is on its way");
        _online.Game.Run(1.5);
        Assert.True(_test.Game.Sees("540"));
    }

    [Theory]
    [InlineData("gifts/claim", 1)]
    [InlineData("profile/info", 4)]
    public void The_counter_never_drops_even_if_another_response_updates_the_balance_first(string path, int lostResponses)
    {
        _menu.Menu.Show(MenuTab.Gift);
        _online.Game.Run(1);
        _online.Faults.Next(path, [.. Enumerable.Repeat(Fault.LoseResponse, lostResponses)]);
        var counter = App.Scenes.Root.Find<BalanceCounter>()!.Node.FindAll<Label>().First();
        List<int> shown = [500];
        _test.Tap("Claim");
        for (var frame = 0; frame < 60 * 30; frame++)
        {
            if (frame == 60 * 3) _test.Session.Wallet.Update(new() { SoftBalance = 540 });
            _online.Game.Run(1 / 60.0);
            Thread.Sleep(1);
            shown.Add(int.Parse(counter.Characters));
        }
        Assert.Equal(shown.Order(), shown);
        Assert.Equal(540, shown[^1]);
    }

    [Fact]
    public void Claimed_rewards_stay_claimed_even_if_their_state_cant_be_reloaded()
    {
        _online.Await(_menu.Bonus.LoadAsync());
        // The player may still have the open days from an earlier response.
        var days = _menu.Bonus.FindOpenDays();
        _online.Await(_menu.Bonus.LoadAsync());
        _online.Await(_menu.Progress.LoadAsync());
        for (var game = 0; game < 3; game++) PlayerProgressTests.Play(_online, _test, _menu.Progress);
        foreach (var path in (string[])["gifts/list", "daily-bonus/get-state", "trophy-road/info", "profile/info"]) _online.Faults.Always(path, Fault.Fail);

        var gift = _menu.Gifts.All[0];
        _online.Await(_menu.Gifts.ClaimAsync(gift, _test.Root));
        Assert.Equal(20, (gift.Offer.Value!.NextClaim - App.Clock.UtcNow).TotalHours, tolerance: 0.1);
        Assert.True(_online.Await(_menu.Bonus.ClaimAsync(days, [_test.Root])));
        Assert.Equal((1, true), (_menu.Bonus.Week.Value!.Today, _menu.Bonus.Week.Value.Days[0].IsClaimed));
        Assert.Empty(_menu.Bonus.FindOpenDays());
        Assert.Single(_online.Await(_menu.Progress.ClaimNextAsync()));
        Assert.Equal(1u, _menu.Progress.ClaimedLevel.Value);
    }

    [Fact]
    public void A_watched_ad_counts_even_if_its_gift_can_be_claimed_only_later()
    {
        _menu.Menu.Show(MenuTab.Gift);
        _online.Game.Run(1);
        _online.Faults.Next("gifts/claim", Fault.Fail, Fault.Fail, Fault.Fail);
        _test.Tap("Watch");
        _online.WaitUntil(() => App.Scenes.Root.Find<AdScreen>() is not null);
        _online.Game.Run(8.5);
        _test.Game.Tap(App.Scenes.Root.Find<AdScreen>()!.Node.FindAll<Button>().Single(button => button.Node is { Name: "close" }));
        _online.WaitUntil(() => _test.Game.Sees("Not now"));
        _online.Game.Run(1);
        _test.Tap("Not now");
        _online.Game.Run(1);

        _test.Tap("Watch");
        _online.WaitUntil(() => Gems == 525);
        Assert.Null(App.Scenes.Root.Find<AdScreen>());
    }

    [Fact]
    public void After_an_abandoned_claim_the_next_gift_is_paid()
    {
        _menu.Menu.Show(MenuTab.Gift);
        _online.Game.Run(1);
        _online.Faults.Next("gifts/claim", Fault.LoseResponse, Fault.Fail, Fault.Fail);
        _test.Tap("Claim");
        _online.WaitUntil(() => _test.Game.Sees("Not now"));
        _online.Game.Run(1);
        _test.Tap("Not now");
        _online.WaitUntil(() => _menu.Gifts.All[0].Offer.Value!.NextClaim > App.Clock.UtcNow);

        _online.Game.Time.Advance(20 * 60 * 60);
        _online.Game.Run(1);
        _test.Tap("Claim");
        _online.WaitUntil(() => Gems == 580);
    }

    [Fact]
    public void A_gift_claimed_on_another_device_can_no_longer_be_claimed_here()
    {
        _menu.Menu.Show(MenuTab.Gift);
        _online.Game.Run(1);
        _online.Await(_test.Session.Server.RequestAsync("gifts/claim", new { gift_id = "daily_gift" }));
        _test.Tap("Claim");
        _online.WaitUntil(() => _menu.Gifts.All[0].Offer.Value!.NextClaim > App.Clock.UtcNow);
        _online.Game.Run(1);
        Assert.False(_test.Game.Sees("Claim"));
        Assert.True(_test.Game.Sees("Watch"));
    }

    [Fact]
    public void Claiming_a_refused_gift_can_be_retried()
    {
        _menu.Menu.Show(MenuTab.Gift);
        _online.Game.Run(1);
        string[] paths = ["gifts/claim", "gifts/list", "profile/info", "trophy-road/info"];
        foreach (var path in paths) _online.Faults.Always(path, Fault.Respond("""{"success": false, "error": {"code": "maintenance"}}"""));
        _test.Tap("Claim");
        _online.WaitUntil(() => _test.Game.Sees("That didn't work"));
        _test.SaveScreenshot("gift-refused");
        _online.Faults.Clear();
        _test.Tap("Try again");
        _online.WaitUntil(() => Gems == 540);
    }

    [Fact]
    public void Damaged_and_unknown_gifts_are_logged_and_the_others_stay()
    {
        _online.Faults.Next("gifts/list", Fault.Respond("""
            {"success": true, "result": [
                {"id": "daily_gift", "enabled": true, "rewards": [{"type": "Token", "amount": 1}], "config": {"next_claim_date": 5}},
                {"id": "unheard-of", "enabled": true},
                {"id": "ads_gift", "enabled": true, "rewards": [{"type": "ticket", "amount": 7}], "config": {"next_claim_date": 5, "ads_count": 2, "ads_placement": "banner"}}
            ]}
            """));
        var errors = new List<string>();
        Log.Written += RecordError;
        _online.Await(_menu.Gifts.LoadAsync());
        _online.Await(_menu.Gifts.ClaimAsync(_menu.Gifts.All[1], _test.Root));
        Log.Written -= RecordError;

        Assert.Collection(
            errors, error => Assert.Contains("unheard-of", error), error => Assert.Contains("Daily Gift", error),
            error => Assert.Equal("Ads type for AdsGift with type=\"banner\" unsupported!", error));
        Assert.Null(_menu.Gifts.All[0].Offer.Value);
        var offer = _menu.Gifts.All[1].Offer.Value!;
        Assert.Equal((2u, 7), (offer.Ads, offer.Rewards[0].Amount));

        void RecordError(string message, string stack, LogLevel level) => errors.Add(message);
    }

    uint Gems => _test.Session.Wallet.Gems.Value;

    public void Dispose()
    {
        _test.Dispose();
        _online.Dispose();
    }
}
