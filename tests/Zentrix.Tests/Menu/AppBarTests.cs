using Velkor.Engine.Widgets;
using Velkor.Zentrix.Look;
using Velkor.Zentrix.Look.Avatars;
using Velkor.Zentrix.Menu;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.Rewards;
using Zentrix.Tests.Leaderboards;
using Zentrix.Tests.Tournaments;

namespace Zentrix.Tests.Menu;

public sealed class AppBarTests
{
    [Fact]
    public void The_bar_shows_current_balances_and_a_tap_reveals_the_exact_gems()
    {
        using var page = new TestSession();
        page.Services.PlayerAvatar.Value = TestRooms.Avatar(1);
        var progress = TestLeaderboards.NewProgress(page);
        page.Show(new AppBar(page.Session, new(page.Session, progress), new(page.Session), () => { }));
        page.Save("app-bar-empty");
        page.Session.Wallet.Update(new() { SoftBalance = 1_284_530, WithdrawableHardBalance = 10_250.5, NonWithdrawableHardBalance = 2 });
        page.Game.Run(1);

        page.Tap("1.2M");
        page.Save("app-bar");
        Assert.Contains("1,284,530", Texts());
        Assert.Contains("10,252.50", Texts());

        page.Game.Tap(page.Root);
        Assert.DoesNotContain("1,284,530", Texts());

        IEnumerable<string> Texts() => page.Root.FindAll<Label>().Where(label => label.Node.ActiveInHierarchy).Select(label => label.Text);
    }

    [Fact]
    public void Large_balances_stay_on_the_bar()
    {
        using var page = new TestSession();
        page.Session.Wallet.Update(new() { SoftBalance = 123_456_789, WithdrawableHardBalance = 1_234_567.89 });
        page.Show(new AppBar(page.Session, new(page.Session, TestLeaderboards.NewProgress(page)), new(page.Session), () => { }, openShop: () => { }));
        page.Save("app-bar-rich");
        var balances = page.Root.FindAll<BalanceCounter>().Select(counter => counter.Node.ScreenRect).ToList();
        Assert.True(page.Root.Find<LevelButton>()!.Node.ScreenRect.Right < balances[0].Left);
        Assert.True(balances[1].Right < page.Root.ScreenRect.Right);
    }

    [Fact]
    public void Balance_and_level_changes_appear_only_after_the_loading_screen()
    {
        using var page = new TestSession();
        var progress = TestLeaderboards.NewProgress(page);
        page.Show(new AppBar(page.Session, new(page.Session, progress), new(page.Session), () => { }));
        page.Game.Frame();
        using (page.Session.ShowLoading())
        {
            page.Session.Wallet.Update(new() { SoftBalance = 35 });
            progress.Apply(new(0, CurrentLevel: 7, ClaimedLevel: 7, Levels: null));
            page.Game.Run(2);
            Assert.False(page.Game.Sees("35") || page.Game.Sees("7"));
        }
        page.Game.Run(2);
        Assert.True(page.Game.Sees("35") && page.Game.Sees("7"));
    }

    [Fact]
    public void While_a_prize_flies_in_above_another_page_only_that_page_takes_presses()
    {
        using var page = new TestSession();
        var (flights, presses) = (new RewardFlights(page.Session), 0);
        var bar = new AppBar(page.Session, new(page.Session, TestLeaderboards.NewProgress(page)), flights, () => presses++);
        page.Session.Open(new Page(bar));
        var result = page.Session.Open(new NewLevelScreen(2));
        page.Game.Frame();
        _ = flights.FlyAsync([new(RewardItemType.Gems, 40)], [page.Root]);
        Press();
        Assert.Equal(0, presses);

        result.Close();
        Press();
        Assert.Equal(1, presses);

        void Press()
        {
            page.Game.Run(0.5);
            page.Game.Tap(bar.Node.Find<AvatarView>()!);
        }
    }

    sealed class Page : AppScreen
    {
        public Page(AppBar bar) => Kit.FullScreen(bar.Node).Add(this);
    }
}
