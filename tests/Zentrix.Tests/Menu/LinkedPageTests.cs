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
        MainMenu? menu = null;
        online.Until(() => (menu = App.Scenes.Top.Find<MainMenu>()) is not null);
        Assert.Equal(MenuTab.Gift, GetOpenPage());

        App.Lifecycle.OpenLink("zentrix://open?screen=main&tab=recent");
        Assert.Equal(MenuTab.Recent, GetOpenPage());

        App.Lifecycle.OpenLink("zentrix://open?screen=shop&tab=wallet");
        Assert.Equal(MenuTab.Recent, GetOpenPage());

        MenuTab GetOpenPage()
        {
            online.Game.Run(1);
            return menu!.Tab;
        }
    }
}
