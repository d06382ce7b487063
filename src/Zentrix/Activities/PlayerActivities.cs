using Velkor.Zentrix.Games;
using Velkor.Zentrix.Leaderboards;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Tournaments;

namespace Velkor.Zentrix.Activities;

/// <summary>
/// Lists the player's running and finished competitions, and shows each result once, even if it came while the program was closed.
/// </summary>
public sealed class PlayerActivities : BaseDisposable
{
    /// <summary>Maximum wait for a result, because the server may only calculate it when the player connects.</summary>
    static readonly TimeSpan ResultTimeout = TimeSpan.FromMinutes(1);

    readonly DateTime _startedAt = App.Clock.UtcNow.UtcDateTime;
    readonly Session _session;
    readonly PlayerTournaments _tournaments;
    readonly PlayerLeaderboards _leaderboards;

    /// <summary>Competitions that were still running when the player was last online.</summary>
    readonly PersistentIdSet _inProgress;

    /// <summary>Finished competitions whose result the player hasn't seen.</summary>
    readonly PersistentIdSet _unseen;

    /// <summary>
    /// Competitions whose result the player has seen. A late response may still report them as running, and their prize may be claimed much
    /// later.
    /// </summary>
    readonly PersistentIdSet _seen;

    readonly ObservableList<Participation> _running = [];
    readonly ObservableList<CompetitionResult> _finished = [];
    readonly ObservableList<CompetitionResult> _unseenResults = [];
    Task _showing = Task.CompletedTask;

    public PlayerActivities(Session session, PlayerTournaments tournaments, PlayerLeaderboards leaderboards)
    {
        (_session, _tournaments, _leaderboards) = (session, tournaments, leaderboards);
        _inProgress = Own(new PersistentIdSet($"activities_in_progress#{session.PlayerId}"));
        _unseen = Own(new PersistentIdSet($"completed_activities#{session.PlayerId}"));
        _seen = Own(new PersistentIdSet($"seen_activities#{session.PlayerId}"));

        Own(App.Clock.NextFrame(ClaimAll));
        var (participations, periods) = (tournaments.Participations, leaderboards.Periods);
        Own(participations.ObserveSet().Subscribe(OnChanged));
        Own(participations.ObserveRemove().Subscribe(removed => Forget(removed.Key)));
        Own(periods.ObserveSet().Subscribe(OnChanged));
        Own(periods.ObserveRemove().Subscribe(removed => Forget(removed.Key)));
        Own(leaderboards.Shown.Subscribe(shown => MarkSeen(shown.Id)));
        foreach (var participation in participations.Values) OnChanged(participation);
        foreach (var period in periods.Values) OnChanged(period);
        SaveBestScores();
        // The server only returns the latest games, so remove the IDs of older ones.
        string[] knownIds = [.. participations.Keys, .. periods.Keys];
        _inProgress.RetainOnly(knownIds);
        _unseen.RetainOnly(knownIds);
        _seen.RetainOnly(knownIds);
        AttachComponent(new ResultToast(session, tournaments, this)).Node.SetParent(ScreensRoot.Find());
    }

    /// <summary>Animates the prizes after a result screen. Completes when the animation has ended.</summary>
    public Func<Task> AnimatePrizes { get; init; } = () => Task.CompletedTask;

    /// <summary>Participations in rooms that are waiting for other players.</summary>
    public IReadOnlyObservableList<Participation> Running => _running;

    /// <summary>Finished tournaments and leaderboards, in the order in which the client learned that they were over.</summary>
    public IReadOnlyObservableList<CompetitionResult> Finished => _finished;

    /// <summary>Finished competitions with an unseen result.</summary>
    public IReadOnlyObservableList<CompetitionResult> UnseenResults => _unseenResults;

    /// <summary>True if a competition has just ended, and its result will arrive soon.</summary>
    public bool IsResultDue
    {
        get
        {
            var now = App.Clock.UtcNow.UtcDateTime;
            var periods = _leaderboards.Active.Recent.Where(period => period.State.Value == LeaderboardPeriodState.InProgress);
            return _running.Select(participation => participation.RoomClosesAt).Concat(periods.Select(period => period.FinishTime))
                .Any(end => end <= now && now - (end > _startedAt ? end : _startedAt) < ResultTimeout);
        }
    }

    /// <summary>
    /// Shows all unseen results: first the tournaments on one screen, then one leaderboard after another. Completes when the player has
    /// seen them.
    /// </summary>
    public Task ShowUnseenResultsAsync()
    {
        if (_showing.IsCompleted) _showing = ShowEachUnseenResultAsync();
        return _showing;
    }

    /// <summary>Marks the result of this participation or period as seen.</summary>
    public void MarkSeen(string id)
    {
        if (_unseenResults.FirstOrDefault(result => result.Id == id) is not { } seen) return;
        _unseenResults.Remove(seen);
        _unseen.Remove(id);
        _seen.Add(id);
    }

    public void ShowDetails(CompetitionResult result)
    {
        if (result is TournamentResult tournament) _tournaments.ShowResult(tournament.Participation);
        else if (result is LeaderboardResult leaderboard) _leaderboards.Show(leaderboard.Period);
    }

    async Task ShowEachUnseenResultAsync()
    {
        // Wait until the player has stopped dragging. If a game is starting, the results are shown after it.
        while (App.Pointer.IsDown) await WhileAlive(App.Clock.Unscaled.Delay());
        if (_tournaments.IsPlaying) return;
        TournamentResult[] tournaments = [.. _unseenResults.OfType<TournamentResult>()];
        if (tournaments.Length > 0)
        {
            await WhileAlive(_session.Open(new ActivitiesResultScreen(tournaments)).Closed);
            foreach (var tournament in tournaments) MarkSeen(tournament.Id);
            await WhileAlive(AnimatePrizes());
        }
        // If a game has started, the remaining results are shown after it.
        while (_session.IsInMenu.Value && _unseenResults.OfType<LeaderboardResult>().FirstOrDefault() is { } leaderboard)
        {
            MarkSeen(leaderboard.Id);
            await WhileAlive(_leaderboards.ShowResultAsync(leaderboard.Period));
            await WhileAlive(AnimatePrizes());
        }
    }

    /// <summary>Migration: copies best scores from before they were stored separately.</summary>
    void SaveBestScores()
    {
        foreach (var participation in _tournaments.Participations.Values) _session.SaveBestScore(participation.Tournament.Game.Type, participation.OwnBestScore);
        foreach (var period in _leaderboards.Periods.Values)
            if (period.Leaderboard is { IsBestScore: true, GameTypes.Count: 1 } best) _session.SaveBestScore(best.MainGame, period.OwnScore);
    }

    async void ClaimAll()
    {
        await WhileAlive(_tournaments.ClaimAllAsync());
        await WhileAlive(_leaderboards.ClaimAllAsync());
    }

    void OnChanged(Participation participation)
    {
        var isRunning = participation.State.Value == ParticipationState.InProgress;
        if (!isRunning) _running.Remove(participation);
        else if (!_running.Contains(participation)) _running.Add(participation);
        Update(participation.Id, isRunning, isClaimed: participation.State.Value == ParticipationState.Claimed, () => CreateResult(participation));
    }

    void OnChanged(LeaderboardPeriod period)
    {
        var state = period.State.Value;
        if (state == LeaderboardPeriodState.Prepare || period.OwnPlace.Value == 0) return;
        Update(
            period.Id, isRunning: state == LeaderboardPeriodState.InProgress,
            isClaimed: state == LeaderboardPeriodState.Claimed, () => CreateResult(period));
        if (state != LeaderboardPeriodState.InProgress && _unseenResults.All(result => result.Id != period.Id)) _leaderboards.Active.Forget(period);
    }

    /// <summary>
    /// Updates the lists. A claimed result only counts as new if the competition was still running, or its result unseen, when the player
    /// was last online.
    /// </summary>
    void Update(string id, bool isRunning, bool isClaimed, Func<CompetitionResult> create)
    {
        if (isRunning)
        {
            _inProgress.Add(id);
            // If the competition had already ended, the computer's clock was ahead: remove the early result.
            if (_finished.FirstOrDefault(known => known.Id == id) is { } early)
            {
                _finished.Remove(early);
                _unseenResults.Remove(early);
            }
            return;
        }
        if (_finished.Any(known => known.Id == id)) return;
        var result = create();
        if ((_inProgress.Remove(id) || _unseen.Contains(id) || !isClaimed) && !_seen.Contains(id))
        {
            _unseen.Add(id);
            _unseenResults.Add(result);
        }
        _finished.Add(result);
    }

    void Forget(string id)
    {
        _inProgress.Remove(id);
        if (_running.FirstOrDefault(participation => participation.Id == id) is { } running) _running.Remove(running);
        if (_finished.FirstOrDefault(result => result.Id == id) is { } finished) _finished.Remove(finished);
    }

    static TournamentResult CreateResult(Participation participation) => new()
    {
        Participation = participation,
        Id = participation.Id,
        Name = participation.Tournament.Name,
        Prize = participation.OwnPrize,
        Place = participation.OwnBestPlace,
        StartedAt = participation.CreatedAt,
        FinishedAt = participation.RoomClosesAt,
    };

    static LeaderboardResult CreateResult(LeaderboardPeriod period) => new()
    {
        Period = period,
        Id = period.Id,
        Name = period.Leaderboard.Name,
        Prize = period.OwnPrize.Value,
        Place = period.OwnPlace.Value,
        StartedAt = period.StartTime,
        FinishedAt = period.FinishTime,
    };
}
