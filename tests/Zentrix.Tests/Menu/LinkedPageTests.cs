using Velkor.Engine;
using Velkor.Zentrix.Menu;
using Velkor.Zentrix.Startup;
using Zentrix.Tests.Net;

namespace Zentrix.Tests.Menu;

public sealed class LinkedPageTests
{
    [Fact]
    public void A_link_opens_its_page_whether_it_starts_the_program_or_comes_later()
    {
        using var online = new OnlineGame();
        App.Lifecycle.OpenLink("zentrix://open?screen=main&tab=gift");
        Product.Start(new(online.Url));
        online.Until(() => FindMenu() is not null);
        Assert.Equal(MenuTab.Gift, GetOpenPage());

        App.Lifecycle.OpenLink("zentrix://open?screen=main&tab=recent");
        Assert.Equal(MenuTab.Recent, GetOpenPage());

        App.Lifecycle.OpenLink("zentrix://open?screen=shop&tab=wallet");
        Assert.Equal(MenuTab.Recent, GetOpenPage());

        MenuTab GetOpenPage()
        {
            online.Game.Run(1);
            var menu = FindMenu()!;
            var pages = menu.TabsCarouselView.Node.Children.Select(page => page.AnchoredPosition.X == 0);
            Assert.Equal(pages, menu.TabButtons.Select(button => button.SelectedGroup.Active));
            return (MenuTab)pages.ToList().IndexOf(true);
        }
    }

    static MainMenuScreenView? FindMenu() => App.Scenes.Top.Find<MainMenuScreenView>();
}
