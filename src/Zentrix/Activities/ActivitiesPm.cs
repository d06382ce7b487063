using Velkor.Zentrix.Games;
using Velkor.Zentrix.Leaderboards.Data;
using Velkor.Zentrix.Leaderboards.Screens;
using Velkor.Zentrix.Look.Popups;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Tournaments.Data;

namespace Velkor.Zentrix.Activities;

/// <summary>
/// Lists what the player takes or took part in, and shows each result once: also of what ended while the program was closed.
/// </summary>
public sealed class ActivitiesPm : BaseDisposable
{
    readonly Ctx _ctx;

    /// <summary>What was running when the player was last here.</summary>
    readonly SavedIds _activitiesInProgress;

    /// <summary>What is over, but the player hasn't seen the result.</summary>
    readonly SavedIds _completedActivities;

    readonly Dictionary<string, ActivityData> _allActivities = [];
    readonly List<ActivityData> _newResults = [];
    readonly ObservableCommand _closeChallengeCompletedView;
    TournamentActivityData[] _shownTournaments = [];

    public readonly record struct Ctx
    {
        public required ReadOnlyObservableValue<string> UserId { get; init; }
        public required ReadOnlyObservableMap<string, MultipassTournamentParticipationData> TournamentParticipations { get; init; }

        /// <summary>Those that are running, or over and not looked at yet.</summary>
        public required ObservableList<MultipassTournamentParticipationData> TournamentParticipationActivities { get; init; }

        public required ObservableCommand TryClaimAllParticipations { get; init; }
        public required UiBuilderCtx UiBuilderCtx { get; init; }
        public required LeaderboardsCtx LeaderboardsCtx { get; init; }
        public required ActivityResultsCtx ActivityResultsCtx { get; init; }
    }

    public ActivitiesPm(Ctx ctx)
    {
        _ctx = ctx;
        _activitiesInProgress = AddUnsafe(new SavedIds($"activities_in_progress#{ctx.UserId.Value}"));
        _completedActivities = AddUnsafe(new SavedIds($"completed_activities#{ctx.UserId.Value}"));
        _closeChallengeCompletedView = AddUnsafe(new ObservableCommand());

        AddUnsafe(App.Clock.NextFrame(ClaimAll));
        AddUnsafe(ctx.TournamentParticipations.ObserveAdd().Subscribe(added => OnTournamentChanged(added.Value)));
        AddUnsafe(ctx.TournamentParticipations.ObserveReplace().Subscribe(replaced => OnTournamentChanged(replaced.NewValue)));
        AddUnsafe(ctx.TournamentParticipations.ObserveRemove().Subscribe(removed =>
            Forget(removed.Key, removed.Value, ctx.TournamentParticipationActivities)));
        AddUnsafe(Leaderboards.ObserveAdd().Subscribe(added => OnLeaderboardChanged(added.Value)));
        AddUnsafe(Leaderboards.ObserveReplace().Subscribe(replaced => OnLeaderboardChanged(replaced.NewValue)));
        AddUnsafe(Leaderboards.ObserveRemove().Subscribe(removed =>
            Forget(removed.Key, removed.Value, ctx.LeaderboardsCtx.LeaderboardActivities)));

        var results = ctx.ActivityResultsCtx;
        AddUnsafe(results.ShowActivityDetailsEvent.Subscribe(OnDetailsShown));
        AddUnsafe(results.TryToShowActivitiesResult.Subscribe(ShowResults));
        AddUnsafe(results.TournamentResultsShown.Subscribe(OnTournamentResultsShown));
        AddUnsafe(_closeChallengeCompletedView.Subscribe(ShowNextLeaderboard));

        foreach (var participation in ctx.TournamentParticipations.Values) OnTournamentChanged(participation);
        foreach (var participation in Leaderboards.Values) OnLeaderboardChanged(participation);
    }

    ObservableMap<string, LeaderboardParticipationData> Leaderboards => _ctx.LeaderboardsCtx.LeaderboardParticipations;

    void ClaimAll()
    {
        _ctx.TryClaimAllParticipations.Execute();
        _ctx.LeaderboardsCtx.TryClaimAllLeaderboards.Execute();
    }

    // What runs, and what is over

    void OnTournamentChanged(MultipassTournamentParticipationData participation)
    {
        var state = participation.state.Value;
        if (state == TournamentParticipationState.InProgress)
            AddRunning(participation.id, participation, _ctx.TournamentParticipationActivities);
        else if (!_allActivities.ContainsKey(participation.id))
            AddFinished(CreateActivity(participation), isClaimed: state == TournamentParticipationState.Claimed);
    }

    void OnLeaderboardChanged(LeaderboardParticipationData participation)
    {
        var state = participation.state.Value;
        if (state == LeaderboardParticipationState.Prepare || participation.ownPlace.Value == 0) return;
        if (state == LeaderboardParticipationState.InProgress)
            AddRunning(participation.id, participation, _ctx.LeaderboardsCtx.LeaderboardActivities);
        else if (!_allActivities.ContainsKey(participation.id))
            AddFinished(CreateActivity(participation), isClaimed: state == LeaderboardParticipationState.Claimed);
    }

    void AddRunning<T>(string id, T participation, ObservableList<T> running)
    {
        if (!running.Contains(participation)) running.Add(participation);
        _activitiesInProgress.Add(id);
    }

    /// <summary>An old one, whose prize was claimed before the player was last here, is no news.</summary>
    void AddFinished(ActivityData activity, bool isClaimed)
    {
        var id = activity.sourceId;
        _allActivities.Add(id, activity);
        if (_activitiesInProgress.Remove(id) || _completedActivities.Contains(id) || !isClaimed)
        {
            _newResults.Add(activity);
            _completedActivities.Add(id);
        }
        _ctx.ActivityResultsCtx.HistoryActivities.Add(activity);
    }

    void Forget<T>(string id, T participation, ObservableList<T> running)
    {
        running.Remove(participation);
        _activitiesInProgress.Remove(id);
        if (_allActivities.Remove(id, out var activity)) _ctx.ActivityResultsCtx.HistoryActivities.Remove(activity);
    }

    static TournamentActivityData CreateActivity(MultipassTournamentParticipationData participation) => new()
    {
        source = participation,
        sourceId = participation.id,
        name = participation.tournament.name,
        iconImage = participation.tournament.game.activityIcon,
        type = participation.tournament.game.type == GameType.Blocks ? ActivityType.BLOCKS_TOURNAMENT
            : participation.tournament.game.type == GameType.Match3 ? ActivityType.MATCH3_TOURNAMENT
            : ActivityType.NONE,
        reward = participation.ownTotalReward,
        place = participation.ownBestPlace,
        startDateTime = participation.createDateTime,
        finishDateTime = participation.roomCloseDateTime,
    };

    static LeaderboardActivityData CreateActivity(LeaderboardParticipationData participation) => new()
    {
        source = participation,
        sourceId = participation.id,
        name = participation.leaderboard.name,
        iconImage = participation.leaderboard.activityIcon,
        type = participation.leaderboard.type switch
        {
            LeaderboardType.GAME_SCORE => ActivityType.GAME_SCORE_LEADERBOARD,
            LeaderboardType.MEDALS => ActivityType.MEDALS_LEADERBOARD,
            _ => ActivityType.NONE,
        },
        reward = participation.ownReward.Value,
        place = participation.ownPlace.Value,
        startDateTime = participation.startTime,
        finishDateTime = participation.finishTime,
    };

    // What the player sees

    void OnDetailsShown(string id)
    {
        if (_newResults.Find(result => result.sourceId == id) is { } known) MarkSeen(known);

        var (tournaments, leaderboards) = (_ctx.TournamentParticipationActivities, _ctx.LeaderboardsCtx.LeaderboardActivities);
        if (tournaments.FirstOrDefault(tournament => tournament.id == id) is { state.Value: not TournamentParticipationState.InProgress } seen)
            tournaments.Remove(seen);
        else if (leaderboards.FirstOrDefault(leaderboard => leaderboard.id == id)
            is { state.Value: LeaderboardParticipationState.Results or LeaderboardParticipationState.Claimed } seenLeaderboard)
            leaderboards.Remove(seenLeaderboard);
    }

    /// <summary>All tournaments on one screen, then the leaderboards one after another.</summary>
    void ShowResults()
    {
        _shownTournaments = [.. _newResults.OfType<TournamentActivityData>()];
        if (_shownTournaments.Length == 0)
        {
            ShowNextLeaderboard();
            return;
        }
        _ctx.ActivityResultsCtx.ShowActivitiesResultScreenCommand.Execute(_shownTournaments);
        _ctx.ActivityResultsCtx.ActivitiesResultScreenActive.Value = true;
    }

    void OnTournamentResultsShown()
    {
        foreach (var tournament in _shownTournaments) MarkSeen(tournament);
        ShowNextLeaderboard();
    }

    void ShowNextLeaderboard()
    {
        if (_newResults.OfType<LeaderboardActivityData>().FirstOrDefault() is not { } leaderboard)
        {
            _ctx.ActivityResultsCtx.ActivitiesResultsShown.Notify();
            return;
        }
        MarkSeen(leaderboard);
        BasePopupView.ShowPopupView(new ChallengeCompletedView.Ctx
        {
            UiBuilderCtx = _ctx.UiBuilderCtx,
            PopupViewPrefab = _ctx.UiBuilderCtx.ContentStorage.UIViews.ChallengeCompletedView,
            LeaderboardParticipation = leaderboard.source,
            LeaderboardsCtx = _ctx.LeaderboardsCtx,
            CloseView = _closeChallengeCompletedView,
        });
    }

    void MarkSeen(ActivityData result)
    {
        _newResults.Remove(result);
        _completedActivities.Remove(result.sourceId);
    }
}
