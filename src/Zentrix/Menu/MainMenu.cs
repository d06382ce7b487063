using Velkor.Zentrix.Activities;
using Velkor.Zentrix.Events;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Leaderboards;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.Rewards;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Shop;
using Velkor.Zentrix.Shop.Offers;
using Velkor.Zentrix.Sounds;
using Velkor.Zentrix.Tournaments;

namespace Velkor.Zentrix.Menu;

/// <summary>The root screen: the app bar at the top, the pages in the middle, the tab buttons at the bottom.</summary>
public sealed class MainMenu : AppScreen
{
    const string StartupScreenKey = "screen";
    const string StartupTabKey = "tab";
    const string StartupPushIdKey = "push_id";
    const string StartupScreenMain = "main";

    const float FooterHeight = MenuTabButton.Height + Spacing.Small;
    const float MusicVolume = 0.5f;

    readonly Session _session;
    readonly DeepLinks _links;
    readonly Lobby _lobby;
    readonly EventIcons _events;
    readonly GiftTab _gifts;
    readonly WalletTab _wallet;
    readonly TabsCarousel _pages;

    /// <summary>In the order of <see cref="MenuTab"/>.</summary>
    readonly MenuTabButton[] _buttons;

    public MainMenu(
        Session session, DeepLinks links, LevelRoad road, RewardFlights flights, PlayerTournaments tournaments, PlayerLeaderboards leaderboards,
        PlayerActivities activities, SpecialOffers offers, EventIcons events, GiftTab gifts, WalletTab wallet, bool hasFreeEntries)
    {
        (_session, _links, _events, _gifts, _wallet) = (session, links, events, gifts, wallet);
        _lobby = new(session, tournaments, leaderboards, offers, events, hasFreeEntries);
        _pages = new(_lobby, new RecentTab(session, tournaments, leaderboards, activities), gifts, wallet);
        _pages.PageTurned += () =>
        {
            App.Sounds.PlayOnce(Clips.TabSwitch);
            OnPageOpened();
            if (Tab == MenuTab.Recent) _ = activities.ShowUnseenResultsAsync();
        };
        _buttons =
        [
            new("home", "Menu.Main", () => GoBack()), new("recent", "Menu.Recent", ShowRecent),
            new("gift", "Menu.Gift", () => Show(MenuTab.Gift)), new("wallet", "Menu.Wallet", () => Show(MenuTab.Wallet)),
        ];
        var footer = Row([.. _buttons.Select(button => button.Node.Grow())]).Pad((Spacing.Medium, 0)).DockBottom(FooterHeight)
            .On(Surfaces.BottomBar).Covers().Named("BottomBar");
        var bar = new AppBar(session, road, flights, () => OpenSettings?.Invoke(), PlayerShop.IsAvailable ? () => OpenShop("combined_main") : null);
        Stack(_pages.Node.Fill(new(0, AppBar.Height, 0, FooterHeight)), bar, footer).Fill().Named("MainMenu").Add(this);

        Node.Own(activities.UnseenResults.ObserveCountChanged(notifyCurrentCount: true).Subscribe(count => _buttons[(int)MenuTab.Recent].BadgeCount = count));
        Node.Own(gifts.NewCount.Subscribe(count => _buttons[(int)MenuTab.Gift].BadgeCount = count));
        OnPageOpened();

        // The badge counts unseen results, so pressing the button shows them, even if finished games are hidden.
        async void ShowRecent()
        {
            Show(MenuTab.Recent);
            await activities.ShowUnseenResultsAsync();
        }
    }

    public Action? OpenSettings { get; init; }

    /// <summary>Raised when the first page is opened.</summary>
    public event Action? HomeTabOpened;

    public MenuTab Tab => (MenuTab)_pages.Current;

    /// <summary>Opens a page, and closes all screens above the menu.</summary>
    public void Show(MenuTab tab)
    {
        foreach (var screen in Node.Parent!.Children.Select(node => node.Get<AppScreen>()).ToList())
            if (screen != this) screen?.Close();
        _pages.Show((int)tab);
        OnPageOpened();
        if (tab == MenuTab.Wallet) _wallet.ReportView();
    }

    /// <summary>Opens the page with the events, and returns the event's button, or null if the event isn't running.</summary>
    public Button? ShowEvent(GameEvent gameEvent)
    {
        Show(MenuTab.Main);
        _lobby.GoBack();
        return _events.Find(gameEvent);
    }

    /// <param name="source">Where the player comes from, for analytics.</param>
    public void OpenShop(string source)
    {
        _wallet.PrepareShop(source);
        Show(MenuTab.Wallet);
    }

    /// <summary>Opens a game's tournaments, and returns the first one, or null if there is none.</summary>
    public Node? ShowTournaments(GameType game)
    {
        Show(MenuTab.Main);
        return _lobby.ShowTournaments(game);
    }

    /// <summary>Returns to the first page, or on the first page from a game's tournaments to the games.</summary>
    public override bool GoBack()
    {
        if (Tab != MenuTab.Main) Show(MenuTab.Main);
        else return _lobby.GoBack();
        return true;
    }

    protected override void OnStart() => Node.Own(_links.Latest.Subscribe(Follow));

    // Also called after each game, because the menu is hidden during games. The music may already be playing at a lower volume.
    protected override void OnEnabled()
    {
        App.Sounds.Play(Clips.MenuMusic, loop: true, MusicVolume);
        App.Sounds.SetVolume(Clips.MenuMusic, MusicVolume);
    }

    protected override void OnDisabled() => App.Sounds.Stop(Clips.MenuMusic);

    void OnPageOpened()
    {
        for (var i = 0; i < _buttons.Length; i++) _buttons[i].IsSelected = i == _pages.Current;
        if (Tab == MenuTab.Gift && !_gifts.IsInView) _session.Analytics.GiftView();
        _gifts.IsInView = Tab == MenuTab.Gift;
        if (Tab == MenuTab.Main) HomeTabOpened?.Invoke();
    }

    /// <summary>Deep links open pages only after the onboarding.</summary>
    void Follow(DeepLink link)
    {
        if (_session.Player.OnboardingStatus.Value != ServerOnboardingStatus.Completed || link.Target != "open") return;
        if (link.Arguments.GetValueOrDefault(StartupScreenKey) != StartupScreenMain) return;
        _links.Forget();
        if (link.Arguments.TryGetValue(StartupPushIdKey, out var pushId)) _session.Analytics.NotificationAppOpen(pushId);
        Show(link.Arguments.GetValueOrDefault(StartupTabKey) switch
        {
            "recent" => MenuTab.Recent,
            "gift" => MenuTab.Gift,
            "wallet" => MenuTab.Wallet,
            _ => MenuTab.Main,
        });
    }
}
