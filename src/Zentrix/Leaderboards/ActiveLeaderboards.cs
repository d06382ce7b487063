using Velkor.Zentrix.Tournaments;
using static Velkor.Zentrix.Leaderboards.LeaderboardPeriodState;

namespace Velkor.Zentrix.Leaderboards;

/// <summary>
/// Picks the one period of each kind that the menu shows: the latest of those that the player has a place in, or else of
/// those that are running. It must be about a game that has tournaments on offer.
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

    /// <summary>Those that the player has a place in, and that are running, or over and not known to them yet.</summary>
    public ReadOnlyObservableList<LeaderboardPeriod> Recent => _recent;

    public ObservableValue<LeaderboardPeriod?> GameScore { get; } = new();

    public ObservableValue<LeaderboardPeriod?> Medals { get; } = new();

    /// <summary>The player knows how it ended, so the menu shows the next one.</summary>
    public void Forget(LeaderboardPeriod over) => _recent.Remove(over);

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
            // On Mondays all begin at once, and those about money may be locked.
            .ThenByDescending(period => _leaderboards.IsLocked(period, period.Leaderboard.MainGame))
            .LastOrDefault();
    }
}
