using Velkor.Engine.Reactive;
using Velkor.Engine.Widgets;
using Velkor.Zentrix.Menu.AppBar;
using Velkor.Zentrix.Sessions.Wallet;
using Zentrix.Tests.Tournaments;

namespace Zentrix.Tests.Menu.AppBar;

public sealed class AppBarTests
{
    [Fact]
    public void It_follows_the_balances_and_tells_the_exact_gems_until_the_next_press()
    {
        using var page = new TestSession();
        var balance = new BalanceData();
        using var bar = new AppBarScreenEntity(new()
        {
            UiRoot = page.UiBuilderCtx.MainScreensRoot,
            ViewPrefab = page.UiBuilderCtx.ContentStorage.UIViews.AppBarScreenView,
            AvatarImage = new ObservableValue<string?>(Rooms.Avatar(1)),
            BalanceData = balance,
            UiBuilderCtx = page.UiBuilderCtx,
        });
        page.Save("app-bar-empty");
        balance.Set(new() { soft_balance = 1_284_530, withdrawable_hard_balance = 10_250.5, non_withdrawable_hard_balance = 2 });
        page.Game.Run(0.1);

        page.Tap("1.2M");
        page.Save("app-bar");
        Assert.Contains("1,284,530", Texts());
        Assert.Contains("10,252.50", Texts());

        page.Game.Tap(page.Root);
        Assert.DoesNotContain("1,284,530", Texts());

        IEnumerable<string> Texts() => page.Root.FindAll<Label>().Where(label => label.Node.ActiveInHierarchy).Select(label => label.Text);
    }
}
