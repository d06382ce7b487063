/*
 * Connects commands from the rest of the program to the screens that answer them. The constructor
 * opens the main menu, then subscribes to the requests for a participation result, a leaderboard
 * and the no-money screen. The main menu and the no-money router share the value that holds the
 * tournament played last. The result screen is also kept in a field, so that a navigation command
 * can close it from outside.
 */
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
    /// <summary>
    /// Set here when the no-money router starts a tournament. The main menu holds the same object,
    /// so it sees the change.
    /// </summary>
    readonly ObservableValue<TournamentInfoData?> _lastPlayTournamentGameData;
    /// <summary>
    /// Null until the first result is shown, and until then a request to close it does nothing.
    /// Each new result replaces it.
    /// </summary>
    TournamentLeaderboardScreen? _result;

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
        // Has to exist before the main menu is created, because the menu's context takes this
        // reference and would otherwise get null.
        _lastPlayTournamentGameData = AddUnsafe(new ObservableValue<TournamentInfoData?>());

        CreateMainMenuScreen();
        AnswerRequests();
    }

    UiBuilderCtx Ui => _ctx.UiBuilderCtx;

    ScreenViewsContent Views => Ui.ContentStorage.UIViews;

    void AnswerRequests()
    {
        AddUnsafe(_ctx.tournaments.showTournamentParticipationResultScreenCommand.Subscribe(ShowParticipationResult));
        AddUnsafe(_ctx.LeaderboardsCtx.ShowLeaderboardViewCommand.Subscribe(ShowLeaderboard));
        // Reads the field when the command arrives, not when subscribing, so it reaches the result
        // screen opened last.
        AddUnsafe(_ctx.NavigationCtx.CloseTournamentsResults.Subscribe(() => _result?.Close()));
        // The router is made once, here, and its Show answers each request. It therefore keeps the
        // tournament group configuration of this moment, while ShowParticipationResult reads the
        // current one for each screen.
        AddUnsafe(_ctx.tournaments.showNoMoneyScreenCommand.Subscribe(CreateNoMoneyRouter().Show));
    }

    /// <summary>
    /// The menu itself gets the remote storage, but its activities get the local one; swapping them
    /// would make each look for its values in the wrong place.
    /// </summary>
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
            Session = _ctx.Session,
            LeaderboardsCtx = _ctx.LeaderboardsCtx,
        },
        RecentTab = _ctx.RecentTab,
    })));

    NoMoneyRouter CreateNoMoneyRouter()
    {
        var tournaments = _ctx.profileData.AllTournamentsCtx;
        return new(_ctx.Session, _ctx.configuration.tournamentAbGroupConfig.Value, tournaments.AllTournaments, tournaments.TournamentsParticipations)
        {
            Play = entry =>
            {
                // Set before the command is executed, so that whoever handles the start already
                // finds this entry as the one played last.
                _lastPlayTournamentGameData.Value = entry;
                _ctx.tournaments.startNewTournamentParticipationCommand.Execute(entry);
            },
            OpenGifts = () => _ctx.NavigationCtx.ShowMainMenuTabByIndex.Execute((uint)MenuTab.Gift),
        };
    }

    /// <summary>
    /// Opens the screen and announces the participation's id at once, then waits for the player's
    /// answer. As it returns void, the command that calls it can't wait for the rest or catch what
    /// fails there.
    /// </summary>
    async void ShowParticipationResult(MultipassTournamentParticipationData participation)
    {
        var screen = _result = _ctx.Session.Open(new TournamentLeaderboardScreen(
            _ctx.Session, participation, _ctx.profileData.AllTournamentsCtx.AllTournaments,
            _ctx.configuration.tournamentAbGroupConfig.Value.IsAdsTournamentsVisible, _ctx.tournaments.startNewTournamentParticipationCommand.Execute));
        _ctx.screens.showActivityDetailsEvent.Notify(participation.id);
        var isDone = await Keep(screen.Answer);
        // Sent whatever the answer was, whereas the close command below needs a true one.
        _ctx.profile.tryPromptUserForPushNotifications.Notify(new() { Source = "profile_settings" });
        if (isDone) _ctx.screens.tournamentResultsCloseCommand.Execute();
    }

    /// <summary>
    /// The screen is neither stored nor awaited, so CloseTournamentsResults doesn't reach it and
    /// nothing follows its answer here.
    /// </summary>
    void ShowLeaderboard(LeaderboardParticipationData participation) => _ctx.Session.Open(new ChallengeLeaderboardScreen(
        _ctx.Session, participation, _ctx.profileData.AllTournamentsCtx.AllTournaments, _ctx.tournaments.startNewTournamentParticipationCommand.Execute));
}
