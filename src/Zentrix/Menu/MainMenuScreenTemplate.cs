using Velkor.Engine.Layout;
using Velkor.Zentrix.Menu.AppBar;
using Velkor.Zentrix.Menu.Lobby;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Menu;

static class MainMenuScreenTemplate
{
    const float FootHeight = 208;

    public static MainMenuScreenView Build()
    {
        var lobby = LobbyTemplate.Build();
        var recent = Stack().Fill();
        var pages = Stack(lobby, recent, ComingSoon("gift-box", "Menu.Gift"), ComingSoon("tokens-pile", "Menu.Wallet"))
            .Fill(new(0, AppBarScreenTemplate.Height, 0, FootHeight)).Masked().Named("Pages");
        var head = Stack().Fill().Named("Head");
        MenuTabButton[] buttons = [Tab("home", "Menu.Main"), Tab("recent", "Menu.Recent"), Tab("gift", "Menu.Gift"), Tab("wallet", "Menu.Wallet")];
        var foot = Row([.. buttons.Select(button => button.SelectButton.Node.Grow())]).Pad((Room.Medium, 0)).DockBottom(FootHeight)
            .On(Surfaces.Foot).Covers().Named("Foot");
        return Stack(pages, head, foot).Fill().Named("MainMenu").Add(new MainMenuScreenView
        {
            SubscreensRoot = head,
            TabsCarouselView = pages.Add(new TabsCarouselView()),
            TabButtons = buttons,
            LobbyView = lobby,
            RecentPage = recent,
        });
    }

    static MenuTabButton Tab(string icon, string term)
    {
        var selected = Look(Icon(icon, 68, Palette.OnGold), Surfaces.Gold, Styles.Small.In(Palette.White)).Hidden();
        var deselected = Look(Icon(icon, 64, Palette.Soft), new PanelStyle(), Styles.Small);
        return new(Press(Stack(selected, deselected).Height(FootHeight - Room.Small).Named(term), Clips.TabSwitch), selected, deselected);

        Node Look(Image picture, PanelStyle surface, Engine.Text.TextStyle style) => Column(
            Stack(picture).Size(148, 92).On(surface with { Radius = Corners.Full }).AlignSelf(Align.Center),
            Term(term, style.Centered())).Gap(Room.Tiny).Along(Align.Center).Fill();
    }

    static Node ComingSoon(string item, string term) => Column(
        Item(item, 360).AlignSelf(Align.Center),
        Term($"{term}.Title", Styles.Title.Centered()),
        Message($"{term}.Message")).Gap(Room.Medium).Pad((Room.Huge, 0)).Along(Align.Center).Fill().Named(term);
}
