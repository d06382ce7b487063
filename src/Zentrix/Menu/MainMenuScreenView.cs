using Velkor.Zentrix.Menu.Lobby;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Sessions.Analytics;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Menu;

/// <summary>The menu's pages and the buttons that lead to them.</summary>
public sealed class MainMenuScreenView : BaseViewBehaviour
{
    const string STARTUP_SCREEN_KEY = "screen";
    const string STARTUP_TAB_KEY = "tab";
    const string STARTUP_PUSH_ID_KEY = "push_id";
    const string STARTUP_SCREEN_MAIN = "main";

    const float MusicVolume = 0.3f;

    Ctx _ctx;

    /// <summary>Carries the app bar.</summary>
    public required Node SubscreensRoot { get; init; }
    public required TabsCarouselView TabsCarouselView { get; init; }

    /// <summary>In the order of <see cref="MenuTab"/>.</summary>
    public required IReadOnlyList<MenuTabButton> TabButtons { get; init; }
    public required LobbyView LobbyView { get; init; }
    public required Node RecentPage { get; init; }

    public readonly record struct Ctx
    {
        public required ObservableValue<uint> selectedTab { get; init; }
        public required ReadOnlyObservableValue<TutorialStep> tutorialStep { get; init; }
        public required ReadOnlyObservableValue<Link> startupSettings { get; init; }
        public required ZentrixAnalyticsService analytics { get; init; }
        public required NavigationCtx NavigationCtx { get; init; }
    }

    public void SetCtx(Ctx ctx)
    {
        _ctx = ctx;
        for (var i = 0u; i < TabButtons.Count; i++)
        {
            var tab = i;
            TabButtons[(int)tab].SelectButton.Clicked += () => ctx.NavigationCtx.ShowMainMenuTabByIndex.Execute(tab);
        }

        TabsCarouselView.SelectedTabChanged += tab =>
        {
            App.Sounds.PlayOnce(Clips.TabSwitch);
            ctx.selectedTab.Value = (uint)tab;
        };
        Node.Own(ctx.selectedTab.Subscribe(OnTabSelected));
        Node.Own(ctx.NavigationCtx.ShowMainMenuTabByIndex.Subscribe(ShowTab));
        Node.Own(ctx.startupSettings.Subscribe(TryOpenTabByStartupSettings));
    }

    // The menu is hidden during games.
    protected override void OnEnabled() => App.Sounds.Play(Clips.MenuMusic, loop: true, MusicVolume);

    protected override void OnDisabled() => App.Sounds.Stop(Clips.MenuMusic);

    void OnTabSelected(uint selected)
    {
        for (var i = 0; i < TabButtons.Count; i++) TabButtons[i].Show(i == selected);
        if (selected == (uint)MenuTab.Gift) _ctx.analytics.GiftView();
    }

    void ShowTab(uint tab)
    {
        if (tab >= TabButtons.Count) throw new ArgumentOutOfRangeException(nameof(tab), $"Can't get maim menu tab type with index=\"{tab}\"");
        TabsCarouselView.SwitchTab((int)tab, isSmooth: true);
        _ctx.selectedTab.Value = tab;
        _ctx.NavigationCtx.CloseTournamentsResults.Execute();
    }

    void TryOpenTabByStartupSettings(Link settings)
    {
        if (_ctx.tutorialStep.Value != TutorialStep.COMPLETED || settings.Target != "open") return;
        if (settings.Arguments.GetValueOrDefault(STARTUP_SCREEN_KEY) != STARTUP_SCREEN_MAIN) return;
        if (settings.Arguments.TryGetValue(STARTUP_PUSH_ID_KEY, out var pushId)) _ctx.analytics.NotificationAppOpen(pushId);
        _ctx.NavigationCtx.ShowMainMenuTabByIndex.Execute((uint)(settings.Arguments.GetValueOrDefault(STARTUP_TAB_KEY) switch
        {
            "recent" => MenuTab.Recent,
            "gift" => MenuTab.Gift,
            "wallet" => MenuTab.Wallet,
            _ => MenuTab.Main,
        }));
    }
}
