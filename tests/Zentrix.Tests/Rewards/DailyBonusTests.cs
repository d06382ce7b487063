using LocalServer;
using Velkor.Engine;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.Rewards;
using Zentrix.Tests.Menu;
using Zentrix.Tests.Net;

namespace Zentrix.Tests.Rewards;

public sealed class DailyBonusTests : IDisposable
{
    readonly OnlineGame _online = new();
    readonly TestSession _test;
    readonly MenuFixture _menu;

    public DailyBonusTests()
    {
        _test = new(_online);
        _menu = new(_test);
        _test.Session.Open(_menu.Menu);
        _test.Session.Player.GamesCount.Value = 1;
    }

    DailyBonus Bonus => _menu.Bonus;

    [Fact]
    public void Daily_claims_pay_each_day_of_the_week_once_and_start_the_next_week()
    {
        _online.Await(Bonus.LoadAsync());
        for (var day = 0; day < 7; day++)
        {
            if (day is 2 or 6) _online.Faults.Next("daily-bonus/claim", Fault.LoseResponse);
            var popup = Task.CompletedTask;
            _online.WaitUntil(() => !(popup = Bonus.ShowIfNewAsync()).IsCompleted);
            _online.Game.Run(1);
            _test.Tap("Claim");
            if (day == 6)
            {
                _online.WaitUntil(() => Bonus.Week.Value!.Today == 0);
                _online.Game.Run(0.6);
                _test.Game.SavePicture(TestSession.PathOfScreenshot("daily-bonus-flight"));
            }
            _online.Await(popup);
            Assert.True(Bonus.ShowIfNewAsync().IsCompleted, "Each bonus is shown once");
            _online.Game.Time.Advance(24 * 60 * 60);
            _online.Game.Run(1);
        }

        Assert.DoesNotContain(Bonus.Week.Value!.Days, day => day.IsClaimed);
        var wallet = _test.Session.Wallet;
        Assert.Equal((1u, 5u), (_menu.Progress.CurrentLevel.Value, _menu.Progress.CurrentExp.Value));
        Assert.Equal((500u + 50 + 75 + 100 + 200, 3 + 0.2 + 0.5), (wallet.Gems.Value, wallet.Cash.Value));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_bonus_screen_can_be_closed_after_a_refused_or_slow_claim(bool isRefused)
    {
        _online.Await(Bonus.LoadAsync());
        var popup = Bonus.ShowIfNewAsync();
        _online.Game.Run(1);
        if (isRefused) _online.Faults.Next("daily-bonus/claim", Fault.Respond("""{"success": false, "error": {"code": "bonus_not_open"}}"""));
        else _online.Faults.Next("profile/info", Fault.Hang);
        _test.Tap("Claim");
        // After this update, the balance in the claim's response may be outdated.
        _test.Session.Wallet.Update(new() { SoftBalance = 500 });
        if (isRefused)
        {
            _online.WaitUntil(() => _test.Game.Sees("Not now"));
            _online.Game.Run(1);
            _test.Tap("Not now");
        }
        _online.WaitUntil(() => _test.Game.Sees("Close") && !_test.InputBlock.Active);
        _online.Game.Run(1);
        _test.Tap("Close");
        Assert.True(popup.IsCompleted);
    }

    [Theory]
    [InlineData(3, true, true, "0 2 3")]
    [InlineData(3, true, false, "")]
    [InlineData(2, true, false, "2")]
    [InlineData(2, false, true, "0")]
    [InlineData(9, true, true, "0 2 3")]
    public void Only_players_with_a_confirmed_email_can_claim_missed_days(int today, bool isOpen, bool hasEmail, string openDays)
    {
        var next = App.Clock.UtcNow.AddHours(isOpen ? -1 : 1).ToUnixTimeSeconds();
        Bonus.Apply(new(next, today, 1, [.. Enumerable.Range(0, 4).Select(day => new DailyBonusRewardResponseData(day == 1, day == 3, day, [Gems(5)]))]));
        _test.Session.Player.IsEmailConfirmed.Value = hasEmail;
        Assert.Equal(openDays, string.Join(" ", Bonus.FindOpenDays().Select(day => day.Index)));
    }

    [Theory]
    [InlineData(false, "2")]
    [InlineData(true, "")]
    public void Todays_bonus_can_be_claimed_only_once_even_if_missed_days_are_claimed_first(bool isOpen, string openDays)
    {
        var next = App.Clock.UtcNow.AddHours(isOpen ? -1 : 1).ToUnixTimeSeconds();
        Bonus.Apply(new(next, 2, 1, [.. Enumerable.Range(0, 4).Select(day => new DailyBonusRewardResponseData(day == 1, false, day, [Gems(5)]))]));
        _test.Session.Player.IsEmailConfirmed.Value = true;
        if (isOpen) next += 24 * 60 * 60;
        _online.Faults.Always("daily-bonus/get-state", Fault.Fail);
        _online.Faults.Next("daily-bonus/claim", Fault.Respond($$"""{"result": {"next_claim_date": {{next}} }, "success": true}"""));
        _online.Await(Bonus.ClaimAsync(Bonus.FindOpenDays(), [_test.Root]));
        Assert.Empty(Bonus.FindOpenDays());
        _online.Game.Time.Advance(60 * 60);
        Assert.Equal(openDays, string.Join(" ", Bonus.FindOpenDays().Select(day => day.Index)));
    }

    static DailyBonusScreen Example(TestSession test)
    {
        var bonus = new MenuFixture(test).Bonus;
        RewardItemResponseData[][] days =
        [
            [Gems(50)], [Level(12.5)], [Gems(75)], [new("token", 0.2, "hard_1", "")], [Level(40)],
            [new("avatar", 1, "", "https://art.zentrix.game/avatars/31.png")], [Gems(200), new("token", 0.5, "hard_2", ""), Level(50)],
        ];
        bonus.Apply(new(0, 2, 1, [.. days.Select((items, day) => new DailyBonusRewardResponseData(day < 2, false, day, items))]));
        return new(test.Session.Avatars, bonus, bonus.Week.Value!);
    }

    static RewardItemResponseData Gems(int amount) => new("ticket", amount, amount < 75 ? "soft_1" : "soft_2", "");

    static RewardItemResponseData Level(double percent) => new("experience_percent", percent, "", "");

    public void Dispose()
    {
        _test.Dispose();
        _online.Dispose();
    }
}
