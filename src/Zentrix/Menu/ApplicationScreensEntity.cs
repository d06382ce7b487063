using Velkor.Zentrix.Activities;
using Velkor.Zentrix.Leaderboards.Data;
using Velkor.Zentrix.Leaderboards.Screens;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Sessions.Analytics;
using Velkor.Zentrix.Sessions.Storage;
using Velkor.Zentrix.Startup;
using Velkor.Zentrix.Startup.Channels;
using Velkor.Zentrix.Tournaments.Data;
using Velkor.Zentrix.Tournaments.NoMoney;
using Velkor.Zentrix.Tournaments.Results;

namespace Velkor.Zentrix.Menu;

/// <summary>Opens the screens that others ask for. The main menu and the waiting screen are always there.</summary>
public sealed class ApplicationScreensEntity : BaseDisposable
{
    readonly Ctx _ctx;
    readonly ObservableValue<TournamentInfoData?> _lastPlayTournamentGameData;
    readonly ObservableValue<bool> _tournamentParticipationResultScreenActive;

    // One of each at a time: a new one takes the place of the old.
    IDisposable? _tournamentParticipationResultScreen;
    IDisposable? _leaderboardScreen;

    public readonly record struct Ctx
    {
        public required ProfileChannels profile { get; init; }
        public required Session Session { get; init; }
        public required ProfileData profileData { get; init; }
        public required ConfigurationChannels configuration { get; init; }
        public required TournamentChannels tournaments { get; init; }
        public required ScreenChannels screens { get; init; }
        public required ReadOnlyObservableValue<Link> startupSettings { get; init; }
        public required IKeyValueStorage localKeyValueStorage { get; init; }
        public required IKeyValueStorage remoteKeyValueStorage { get; init; }
        public required ZentrixAnalyticsService analytics { get; init; }
        public required UiBuilderCtx UiBuilderCtx { get; init; }
        public required NavigationCtx NavigationCtx { get; init; }
        public required LeaderboardsCtx LeaderboardsCtx { get; init; }
        public required RecentTab RecentTab { get; init; }
    }

    public ApplicationScreensEntity(Ctx ctx)
    {
        _ctx = ctx;
        _lastPlayTournamentGameData = AddUnsafe(new ObservableValue<TournamentInfoData?>());
        _tournamentParticipationResultScreenActive = AddUnsafe(new ObservableValue<bool>());

        CreateMainMenuScreen();
        AddUnsafe(new NoMoneyRouter(new()
        {
            profileData = ctx.profileData,
            tournaments = ctx.tournaments,
            tournamentGroupConfig = ctx.configuration.tournamentAbGroupConfig,
            lastPlayTournamentData = _lastPlayTournamentGameData,
            UiBuilderCtx = ctx.UiBuilderCtx,
            NavigationCtx = ctx.NavigationCtx,
        }));
        AnswerRequests();
    }

    UiBuilderCtx Ui => _ctx.UiBuilderCtx;

    ScreenViewsContent Views => Ui.ContentStorage.UIViews;

    protected override void OnDispose()
    {
        _leaderboardScreen?.Dispose();
        _tournamentParticipationResultScreen?.Dispose();
    }

    void AnswerRequests()
    {
        AddUnsafe(_ctx.tournaments.showTournamentParticipationResultScreenCommand.Subscribe(ShowParticipationResult));
        AddUnsafe(_ctx.LeaderboardsCtx.ShowLeaderboardViewCommand.Subscribe(ShowLeaderboard));
    }

    void CreateMainMenuScreen() => AddUnsafe(Ui.Open(() => new MainMenuScreenEntity(new()
    {
        viewPrefab = Views.MainMenuScreenView,
        profileData = _ctx.profileData,
        configuration = _ctx.configuration,
        tournaments = _ctx.tournaments,
        screens = _ctx.screens,
        lastPlayTournamentData = _lastPlayTournamentGameData,
        startupSettings = _ctx.startupSettings,
        keyValueStorage = _ctx.remoteKeyValueStorage,
        analytics = _ctx.analytics,
        UiBuilderCtx = Ui,
        NavigationCtx = _ctx.NavigationCtx,
        ActivitiesCtx = new()
        {
            PrefsKeyValueStorage = _ctx.localKeyValueStorage,
            AllTournaments = _ctx.profileData.AllTournamentsCtx.AllTournaments,
            PlayInTournamentCommand = _ctx.tournaments.startNewTournamentParticipationCommand,
            UiBuilderCtx = Ui,
            LeaderboardsCtx = _ctx.LeaderboardsCtx,
        },
        RecentTab = _ctx.RecentTab,
    })));

    void ShowParticipationResult(MultipassTournamentParticipationData participation)
    {
        Replace(ref _tournamentParticipationResultScreen, () => new TournamentLeaderboardScreenEntity(new()
        {
            ViewTemplate = Views.TournamentLeaderboardScreenView,
            Data = participation,
            TournamentGroupConfig = _ctx.configuration.tournamentAbGroupConfig,
            ActiveTournamentsInfo = _ctx.profileData.AllTournamentsCtx.AllTournaments,
            PlayTournamentGameCommand = _ctx.tournaments.startNewTournamentParticipationCommand,
            PlayerName = _ctx.profileData.name,
            PlayerAvatarImage = _ctx.profileData.avatarImage,
            TournamentResultsCloseCommand = _ctx.screens.tournamentResultsCloseCommand,
            TryPromptUserForPushNotifications = _ctx.profile.tryPromptUserForPushNotifications,
            Active = _tournamentParticipationResultScreenActive,
            RemoteKeyValueStorage = _ctx.remoteKeyValueStorage,
            UiBuilderCtx = Ui,
            NavigationCtx = _ctx.NavigationCtx,
        }));
        _ctx.screens.showActivityDetailsEvent.Notify(participation.id);
    }

    void ShowLeaderboard(LeaderboardParticipationData participation)
    {
        Replace(ref _leaderboardScreen, () => new ChallengeLeaderboardScreenEntity(new()
        {
            ViewTemplate = Views.ChallengeLeaderboardScreenView,
            LeaderboardParticipationData = participation,
            PlayerName = _ctx.profileData.name,
            PlayerAvatarImage = _ctx.profileData.avatarImage,
            ActiveTournamentsInfo = _ctx.profileData.AllTournamentsCtx.AllTournaments,
            PlayTournamentGameCommand = _ctx.tournaments.startNewTournamentParticipationCommand,
            UiBuilderCtx = Ui,
        }));
    }

    void Replace(ref IDisposable? screen, Func<IDisposable> create)
    {
        screen?.Dispose();
        screen = null;
        screen = Ui.Open(create);
    }
}
