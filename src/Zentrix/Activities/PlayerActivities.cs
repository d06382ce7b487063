using Velkor.Zentrix.Games;
using Velkor.Zentrix.Leaderboards;
using Velkor.Zentrix.Tournaments;

namespace Velkor.Zentrix.Activities;

/// <summary>
/// Lists the player's running and finished competitions, and shows each result once, even if it came while the program was closed.
/// </summary>
public sealed class PlayerActivities : BaseDisposable
{
    /// <summary>Maximum wait for a result: the server may calculate it only when the player connects.</summary>
    static readonly TimeSpan ResultTimeout = TimeSpan.FromMinutes(1);

    readonly DateTime _start = App.Clock.UtcNow.UtcDateTime;
    readonly Session _session;
    readonly PlayerTournaments _tournaments;
    readonly PlayerLeaderboards _leaderboards;

    /// <summary>Competitions that were still running when the player was last here.</summary>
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
    Task _telling = Task.CompletedTask;

    public PlayerActivities(Session session, PlayerTournaments tournaments, PlayerLeaderboards leaderboards)
    {
        (_session, _tournaments, _leaderboards) = (session, tournaments, leaderboards);
        _inProgress = Own(new PersistentIdSet($"activities_in_progress#{session.PlayerId}"));
        _unseen = Own(new PersistentIdSet($"completed_activities#{session.PlayerId}"));
        _seen = Own(new PersistentIdSet($"seen_activities#{session.PlayerId}"));

        Own(App.Clock.NextFrame(ClaimAll));
        var (rooms, boards) = (tournaments.Participations, leaderboards.Periods);
        Own(rooms.ObserveSet().Subscribe(OnChanged));
        Own(rooms.ObserveRemove().Subscribe(removed => Forget(removed.Key)));
        Own(boards.ObserveSet().Subscribe(OnChanged));
        Own(boards.ObserveRemove().Subscribe(removed => Forget(removed.Key)));
        Own(leaderboards.Shown.Subscribe(shown => MarkSeen(shown.Id)));
        foreach (var room in rooms.Values) OnChanged(room);
        foreach (var board in boards.Values) OnChanged(board);
        SaveBestScores();
        // The server only returns the latest games, so remove the IDs of older ones.
        string[] known = [.. rooms.Keys, .. boards.Keys];
        _inProgress.RetainOnly(known);
        _unseen.RetainOnly(known);
        _seen.RetainOnly(known);
        AttachComponent(new ResultToast(session, this)).Node.SetParent(ScreensRoot.Find());
    }

    /// <summary>Animates the prizes that a screen has announced. Completes when the animation has ended.</summary>
    public Func<Task> AnimatePrizes { get; init; } = () => Task.CompletedTask;

    /// <summary>Tournament rooms that are waiting for other players.</summary>
    public ReadOnlyObservableList<Participation> Running => _running;

    /// <summary>Tournaments and leaderboards that are over, in the order in which that became known.</summary>
    public ReadOnlyObservableList<CompetitionResult> Finished => _finished;

    /// <summary>Finished competitions with an unseen result.</summary>
    public ReadOnlyObservableList<CompetitionResult> UnseenResults => _unseenResults;

    /// <summary>True when a competition has just ended, and its result will arrive soon.</summary>
    public bool IsResultDue
    {
        get
        {
            var now = App.Clock.UtcNow.UtcDateTime;
            var boards = _leaderboards.Active.Recent.Where(board => board.State.Value == LeaderboardPeriodState.InProgress);
            return _running.Select(room => room.RoomClosesAt).Concat(boards.Select(board => board.FinishTime))
                .Any(end => end <= now && now - (end > _start ? end : _start) < ResultTimeout);
        }
    }

    /// <summary>
    /// Shows all unseen results: first the tournaments on one screen, then one leaderboard after another. Completes when the player has
    /// seen them.
    /// </summary>
    public Task ShowUnseenResultsAsync()
    {
        if (_telling.IsCompleted) _telling = ShowEachUnseenResultAsync();
        return _telling;
    }

    /// <summary>Marks the result of this participation or period as seen.</summary>
    public void MarkSeen(string id)
    {
        if (_unseenResults.FirstOrDefault(result => result.Id == id) is not { } seen) return;
        _unseenResults.Remove(seen);
        _unseen.Remove(id);
        _seen.Add(id);
    }

    /// <summary>Opens a result.</summary>
    public void ShowDetails(CompetitionResult result)
    {
        if (result is TournamentResult tournament) _tournaments.ShowResult(tournament.Room);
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

    /// <summary>Migration: takes over best scores from before they were stored separately.</summary>
    void SaveBestScores()
    {
        foreach (var room in _tournaments.Participations.Values) _session.SaveBestScore(room.Tournament.Game.Type, room.OwnBestScore);
        foreach (var board in _leaderboards.Periods.Values)
            if (board.Leaderboard is { IsBestScore: true, GameTypes.Count: 1 } best) _session.SaveBestScore(best.MainGame, board.OwnScore);
    }

    async void ClaimAll()
    {
        await WhileAlive(_tournaments.ClaimAllAsync());
        await WhileAlive(_leaderboards.ClaimAllAsync());
    }

    void OnChanged(Participation room)
    {
        var isRunning = room.State.Value == ParticipationState.InProgress;
        if (!isRunning) _running.Remove(room);
        else if (!_running.Contains(room)) _running.Add(room);
        Update(room.Id, isRunning, isClaimed: room.State.Value == ParticipationState.Claimed, () => CreateResult(room));
    }

    void OnChanged(LeaderboardPeriod board)
    {
        var state = board.State.Value;
        if (state == LeaderboardPeriodState.Prepare || board.OwnPlace.Value == 0) return;
        Update(
            board.Id, isRunning: state == LeaderboardPeriodState.InProgress,
            isClaimed: state == LeaderboardPeriodState.Claimed, () => CreateResult(board));
        if (state != LeaderboardPeriodState.InProgress && _unseenResults.All(result => result.Id != board.Id)) _leaderboards.Active.Forget(board);
    }

    /// <summary>
    /// A claimed result only counts as new if the competition was still running, or its result unseen, when the player was last here.
    /// </summary>
    void Update(string id, bool isRunning, bool isClaimed, Func<CompetitionResult> create)
    {
        if (isRunning)
        {
            _inProgress.Add(id);
            // If it had already ended, the clock was ahead: remove the early result.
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
        if (_running.FirstOrDefault(room => room.Id == id) is { } running) _running.Remove(running);
        if (_finished.FirstOrDefault(result => result.Id == id) is { } finished) _finished.Remove(finished);
    }

    static TournamentResult CreateResult(Participation room) => new()
    {
        Room = room,
        Id = room.Id,
        Name = room.Tournament.Name,
        Prize = room.OwnPrize,
        Place = room.OwnBestPlace,
        StartedAt = room.CreatedAt,
        FinishedAt = room.RoomClosesAt,
    };

    static LeaderboardResult CreateResult(LeaderboardPeriod board) => new()
    {
        Period = board,
        Id = board.Id,
        Name = board.Leaderboard.Name,
        Prize = board.OwnPrize.Value,
        Place = board.OwnPlace.Value,
        StartedAt = board.StartTime,
        FinishedAt = board.FinishTime,
    };
}
