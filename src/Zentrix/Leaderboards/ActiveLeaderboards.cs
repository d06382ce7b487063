using Velkor.Zentrix.Tournaments;
using static Velkor.Zentrix.Leaderboards.LeaderboardPeriodState;

namespace Velkor.Zentrix.Leaderboards;

/// <summary>
/// Selects the period of each leaderboard type that the menu shows: the latest one in which the player is ranked, or else the latest
/// running one. Skips games without offered tournaments.
/// </summary>
public sealed class ActiveLeaderboards : BaseDisposable
{
    readonly PlayerTournaments _tournaments;
    readonly PlayerLeaderboards _leaderboards;
    readonly ObservableList<LeaderboardPeriod> _recent = [];

    public ActiveLeaderboards(PlayerTournaments tournaments, PlayerLeaderboards leaderboards)
    {
        (_tournaments, _leaderboards) = (tournaments, leaderboards);
        var all = leaderboards.Periods;
        Own(all.ObserveSet().Subscribe(OnChanged));
        Own(all.ObserveRemove().Subscribe(removed => _recent.Remove(removed.Value)));
        Own(all.ObserveReset().Subscribe(_recent.Clear));
        Own(leaderboards.Shown.Subscribe(shown =>
        {
            if (shown.State.Value is Results or Claimed) Forget(shown);
        }));
        Own(_recent.ObserveCountChanged().Subscribe(_ => PickAll()));
        Own(leaderboards.Updated.Subscribe(PickAll));
        Own(tournaments.Offered.ObserveCountChanged().Subscribe(_ => PickAll()));
        Own(tournaments.Offered.ObserveReplace().Subscribe(_ => PickAll()));
    }

    /// <summary>Periods in which the player is ranked, and which are running or have an unseen result.</summary>
    public IReadOnlyObservableList<LeaderboardPeriod> Recent => _recent;

    public ObservableValue<LeaderboardPeriod?> GameScore { get; } = new();

    public ObservableValue<LeaderboardPeriod?> Medals { get; } = new();

    /// <summary>Call this when the player has seen the result, so that the menu shows the next period.</summary>
    public void Forget(LeaderboardPeriod period) => _recent.Remove(period);

    void OnChanged(LeaderboardPeriod period)
    {
        if (period is { State.Value: InProgress, OwnPlace.Value: > 0 } && !_recent.Contains(period)) _recent.Add(period);
    }

    void PickAll()
    {
        GameScore.Value = Pick(LeaderboardType.GameScore);
        Medals.Value = Pick(LeaderboardType.Medals);
    }

    LeaderboardPeriod? Pick(LeaderboardType type) =>
        GetLatest(type, _recent)
        ?? GetLatest(type, _leaderboards.Periods.Values.Where(period => period.State.Value == InProgress));

    LeaderboardPeriod? GetLatest(LeaderboardType type, IEnumerable<LeaderboardPeriod> periods)
    {
        var games = _tournaments.Offered.Values.Select(tournament => tournament.Game.Type);
        return periods
            .Where(period => period.Leaderboard.Type == type && period.Leaderboard.GameTypes.Overlaps(games))
            .OrderBy(period => period.StartUnixTime)
            // On Mondays, all periods start at the same time. Prefer an unlocked one, because cash leaderboards may be locked.
            .ThenByDescending(period => _leaderboards.IsLocked(period, period.Leaderboard.MainGame))
            .LastOrDefault();
    }
}
