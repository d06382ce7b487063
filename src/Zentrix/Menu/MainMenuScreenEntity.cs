using Velkor.Zentrix.Activities;
using Velkor.Zentrix.Menu.AppBar;
using Velkor.Zentrix.Menu.Lobby;
using Velkor.Zentrix.Menu.Lobby.Challenges;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Sessions.Analytics;
using Velkor.Zentrix.Sessions.Storage;
using Velkor.Zentrix.Startup.Channels;
using Velkor.Zentrix.Tournaments.Data;

namespace Velkor.Zentrix.Menu;

/// <summary>The root screen: what the player is and owns above, the pages in the middle, the way to them below.</summary>
public sealed class MainMenuScreenEntity : BaseDisposable
{
    public readonly record struct Ctx
    {
        public required Template<MainMenuScreenView> viewPrefab { get; init; }
        public required ProfileData profileData { get; init; }
        public required ConfigurationChannels configuration { get; init; }
        public required TournamentChannels tournaments { get; init; }
        public required ScreenChannels screens { get; init; }
        public required ObservableValue<TournamentInfoData?> lastPlayTournamentData { get; init; }
        public required ReadOnlyObservableValue<Link> startupSettings { get; init; }
        public required IKeyValueStorage keyValueStorage { get; init; }
        public required ZentrixAnalyticsService analytics { get; init; }
        public required UiBuilderCtx UiBuilderCtx { get; init; }
        public required NavigationCtx NavigationCtx { get; init; }
        public required ActivitiesCtx ActivitiesCtx { get; init; }
        public required RecentTab RecentTab { get; init; }
    }

    public MainMenuScreenEntity(Ctx ctx)
    {
        var view = AttachComponent(ctx.UiBuilderCtx.MainScreensRoot.Instantiate(ctx.viewPrefab));
        var (player, tournaments) = (ctx.profileData, ctx.profileData.AllTournamentsCtx);
        AddUnsafe(new AppBarScreenEntity(new()
        {
            UiRoot = view.SubscreensRoot,
            ViewPrefab = ctx.UiBuilderCtx.ContentStorage.UIViews.AppBarScreenView,
            AvatarImage = player.avatarImage,
            BalanceData = player.BalanceData,
            UiBuilderCtx = ctx.UiBuilderCtx,
        }));
        AddUnsafe(new LobbyEntity(new()
        {
            View = view.LobbyView,
            TournamentGroupConfig = ctx.configuration.tournamentAbGroupConfig,
            Games = player.games,
            AllTournaments = tournaments.AllTournaments,
            PlayInTournamentCommand = ctx.tournaments.startNewTournamentParticipationCommand,
            LastPlayTournamentData = ctx.lastPlayTournamentData,
            RefreshTournamentsUiListCommand = tournaments.RefreshTournamentsUiListCommand,
            SelectGameCommand = ctx.screens.showMainMenuGameTournamentsCommand,
            BackToLobbyCommand = ctx.screens.backMainMenuToLobbyCommand,
            RemoteKeyValueStorage = ctx.keyValueStorage,
            ActivitiesCtx = ctx.ActivitiesCtx,
            UiBuilderCtx = ctx.UiBuilderCtx,
        }));
        ctx.RecentTab.Node.SetParent(view.RecentPage);
        view.SetCtx(new()
        {
            selectedTab = AddUnsafe(new ObservableValue<uint>()),
            tutorialStep = player.tutorialStep,
            startupSettings = ctx.startupSettings,
            analytics = ctx.analytics,
            NavigationCtx = ctx.NavigationCtx,
        });
    }
}
