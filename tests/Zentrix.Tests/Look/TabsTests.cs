using Velkor.Engine;
using Velkor.Engine.Nodes;
using Velkor.Zentrix.Look;

namespace Zentrix.Tests.Look;

public sealed class TabsTests
{
    [Fact]
    public void Tabs_show_the_open_page_and_report_only_choices_of_the_player()
    {
        using var test = new TestSession();
        Node[] pages = [Kit.Message("Gifts.Daily.Message"), Kit.Message("DailyBonus.Message")];
        var tabs = new Tabs(("Menu.Gift", pages[0]), ("Menu.Wallet", pages[1]));
        var chosen = new List<int>();
        tabs.Chosen += () => chosen.Add(tabs.Current);
        test.Show(tabs.Node.Fill((Spacing.Side, Spacing.Huge)));
        test.Game.Run(0.1);
        Assert.Equal([true, false], pages.Select(node => node.Active));

        test.Tap("Wallet");
        test.SaveScreenshot("tabs");
        Assert.Equal([false, true], pages.Select(node => node.Active));

        tabs.Open(0);
        Assert.Equal([true, false], pages.Select(node => node.Active));
        Assert.Equal([1], chosen);
    }
}
