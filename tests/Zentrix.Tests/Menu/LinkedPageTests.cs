/*
 * Starts the program against a test server and checks that links choose the menu page. The first
 * link is opened before the start, when no menu exists yet; later ones arrive while the menu is
 * up. Finally the player's profile is removed, and the menu built for the next player must open on
 * Main instead of the last linked page.
 */
using Velkor.Engine;
using Velkor.Zentrix.Menu;
using Velkor.Zentrix.Net;
using Velkor.Zentrix.Startup;
using Zentrix.Tests.Net;

namespace Zentrix.Tests.Menu;

public sealed class LinkedPageTests
{
    [Fact]
    public void A_link_opens_its_page_whether_it_starts_the_program_or_arrives_later()
    {
        using var online = new OnlineGame();
        App.Lifecycle.OpenLink("zentrix://open?screen=main&tab=gift");
        Product.Start(new(online.Url));
        MainMenu? menu = null;
        online.WaitUntil(() => (menu = App.Scenes.Root.Find<MainMenu>()) is not null);
        Assert.Equal(MenuTab.Gift, GetOpenPage());

        // Here the screen is shop rather than main, so the tab is not followed and Gift stays
        // open.
        App.Lifecycle.OpenLink("zentrix://open?screen=shop&tab=wallet");
        Assert.Equal(MenuTab.Gift, GetOpenPage());

        App.Lifecycle.OpenLink("zentrix://open?screen=main&tab=recent");
        Assert.Equal(MenuTab.Recent, GetOpenPage());

        // The next player hasn't followed any link.
        online.Await(new ServerConnection(online.Url, () => Player).RequestAsync("profile/remove"));
        // Kept to tell the next player's menu from this one while waiting.
        var first = menu;
        online.WaitUntil(() => App.Scenes.Root.Find<MainMenu>() is { } next && next != first);
        menu = App.Scenes.Root.Find<MainMenu>();
        Assert.Equal(MenuTab.Main, GetOpenPage());

        MenuTab GetOpenPage()
        {
            online.Game.Run(1);
            return menu!.Tab;
        }
    }

    static AuthenticationData Player => new(App.Storage.Secrets.Read("USER_ID_KEY")!, App.Storage.Secrets.Read("AUTHENTICATION_TOKEN_KEY")!);
}
