using Velkor.Engine.Widgets;
using Velkor.Zentrix.Look;
using Velkor.Zentrix.Look.Avatars;
using Velkor.Zentrix.Menu;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.Rewards;
using Zentrix.Tests.Tournaments;

namespace Zentrix.Tests.Menu;

public sealed class AppBarTests
{
    [Fact]
    public void The_bar_shows_current_balances_and_a_tap_reveals_the_exact_gems()
    {
        using var test = new TestSession();
        test.Services.PlayerAvatar.Value = TestRooms.Avatar(1);
        var progress = TestFeatures.NewProgress(test);
        test.Show(new AppBar(test.Session, new(test.Session, progress), new(test.Session), () => { }));
        test.SaveScreenshot("app-bar-empty");
        test.Session.Wallet.Update(new() { SoftBalance = 1_284_530, WithdrawableHardBalance = 10_250.5, NonWithdrawableHardBalance = 2 });
        test.Game.Run(1);

        test.Tap("1.2M");
        test.SaveScreenshot("app-bar");
        Assert.Contains("1,284,530", Texts());
        Assert.Contains("10,252.50", Texts());

        test.Game.Tap(test.Root);
        Assert.DoesNotContain("1,284,530", Texts());

        IEnumerable<string> Texts() => test.Root.FindAll<Label>().Where(label => label.Node.ActiveInHierarchy).Select(label => label.Text);
    }

    [Fact]
    public void Large_balances_fit_on_the_bar()
    {
        using var test = new TestSession();
        test.Session.Wallet.Update(new() { SoftBalance = 123_456_789, WithdrawableHardBalance = 1_234_567.89 });
        test.Show(new AppBar(test.Session, new(test.Session, TestFeatures.NewProgress(test)), new(test.Session), () => { }, openShop: () => { }));
        test.SaveScreenshot("app-bar-rich");
        var balances = test.Root.FindAll<BalanceCounter>().Select(counter => counter.Node.ScreenRect).ToList();
        Assert.True(test.Root.Find<LevelButton>()!.Node.ScreenRect.Right < balances[0].Left);
        Assert.True(balances[1].Right < test.Root.ScreenRect.Right);
    }

    [Fact]
    public void Balance_and_level_changes_appear_only_after_the_loading_screen()
    {
        using var test = new TestSession();
        var progress = TestFeatures.NewProgress(test);
        test.Show(new AppBar(test.Session, new(test.Session, progress), new(test.Session), () => { }));
        test.Game.Frame();
        using (test.Session.ShowLoading())
        {
            test.Session.Wallet.Update(new() { SoftBalance = 35 });
            progress.Apply(new(0, CurrentLevel: 7, ClaimedLevel: 7, Levels: null));
            test.Game.Run(2);
            Assert.False(test.Game.Sees("35") || test.Game.Sees("7"));
        }
        test.Game.Run(2);
        Assert.True(test.Game.Sees("35") && test.Game.Sees("7"));
    }

    [Fact]
    public void While_a_prize_flies_in_above_another_page_only_that_page_takes_presses()
    {
        using var test = new TestSession();
        var (flights, presses) = (new RewardFlights(test.Session), 0);
        var bar = new AppBar(test.Session, new(test.Session, TestFeatures.NewProgress(test)), flights, () => presses++);
        test.Session.Open(new Page(bar));
        var result = test.Session.Open(new NewLevelScreen(2));
        test.Game.Frame();
        _ = flights.FlyAsync([new(RewardItemType.Gems, 40)], [test.Root]);
        Press();
        Assert.Equal((0, true), (presses, result.Closed.IsCompleted));

        Press();
        Assert.Equal(1, presses);

        void Press()
        {
            test.Game.Run(0.5);
            test.Game.Tap(bar.Node.Find<AvatarView>()!);
        }
    }

    sealed class Page : AppScreen
    {
        public Page(AppBar bar) => Kit.FullScreen(bar.Node).Add(this);
    }
}
