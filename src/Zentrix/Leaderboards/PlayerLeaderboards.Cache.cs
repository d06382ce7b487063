namespace Velkor.Zentrix.Leaderboards;

// Keeps the periods with their rows for the next start.
public sealed partial class PlayerLeaderboards
{
    void FlushCache() => _cache.Write(Periods.Values.Select(period => new StoredLeaderboardPeriod
    {
        Id = period.Id,
        LeaderboardId = period.Leaderboard.Id,
        StartUnixTime = period.StartUnixTime,
        StartTime = WithKind(period.StartTime, DateTimeKind.Unspecified),
        FinishTime = WithKind(period.FinishTime, DateTimeKind.Unspecified),
        OwnScore = period.OwnScore,
        OwnPlace = period.OwnPlace.Value,
        OwnPrize = period.OwnPrize.Value,
        TryCount = period.TryCount,
        State = period.State.Value,
        Standings = period.Standings.Value ?? [],
    }));

    void AddPeriod(StoredLeaderboardPeriod stored)
    {
        if (!_leaderboards.TryGetValue(stored.LeaderboardId, out var leaderboard)) return;
        var period = new LeaderboardPeriod
        {
            Id = stored.Id,
            Leaderboard = leaderboard,
            StartUnixTime = stored.StartUnixTime,
            StartTime = WithKind(stored.StartTime, DateTimeKind.Utc),
            FinishTime = WithKind(stored.FinishTime, DateTimeKind.Utc),
            OwnScore = stored.OwnScore,
            TryCount = stored.TryCount,
        };
        period.OwnPlace.Value = stored.OwnPlace;
        period.OwnPrize.Value = stored.OwnPrize;
        period.State.Value = stored.State;
        period.Standings.Value = stored.Standings;
        Periods[stored.Id] = period;
    }

    // In the file the times, which are all UTC, have no zone.
    static DateTime WithKind(DateTime time, DateTimeKind kind) => DateTime.SpecifyKind(time, kind);
}
