using Velkor.Engine;
using Velkor.Engine.Nodes;
using Velkor.Zentrix.Look;

namespace Zentrix.Tests.Look;

public sealed class TabsTests
{
    [Fact]
    public void Tabs_show_the_page_opened_last_and_tell_what_the_player_chose()
    {
        using var page = new TestSession();
        Node[] pages = [Kit.Message("Gifts.Daily.Message"), Kit.Message("DailyBonus.Message")];
        var tabs = new Tabs(("Menu.Gift", pages[0]), ("Menu.Wallet", pages[1]));
        var chosen = new List<int>();
        tabs.Chosen += () => chosen.Add(tabs.Current);
        page.Show(tabs.Node.Fill((Spacing.Side, Spacing.Huge)));
        page.Game.Run(0.1);
        Assert.Equal([true, false], pages.Select(node => node.Active));

        page.Tap("Wallet");
        page.Save("tabs");
        Assert.Equal([false, true], pages.Select(node => node.Active));

        tabs.Open(0);
        Assert.Equal([true, false], pages.Select(node => node.Active));
        Assert.Equal([1], chosen);
    }
}
