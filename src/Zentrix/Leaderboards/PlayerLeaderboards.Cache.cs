namespace Velkor.Zentrix.Leaderboards;

// Keeps the periods with their rows for the next start.
public sealed partial class PlayerLeaderboards
{
    void FlushCache() => _cache.Write(Participations.Values.Select(participation => new StoredLeaderboardPeriod
    {
        Id = participation.Id,
        LeaderboardId = participation.Leaderboard.Id,
        StartUnixTime = participation.StartUnixTime,
        StartTime = WithKind(participation.StartTime, DateTimeKind.Unspecified),
        FinishTime = WithKind(participation.FinishTime, DateTimeKind.Unspecified),
        OwnScore = participation.OwnScore,
        OwnPlace = participation.OwnPlace.Value,
        OwnPrize = participation.OwnPrize.Value,
        TryCount = participation.TryCount,
        State = participation.State.Value,
        Standings = participation.Standings.Value ?? [],
    }));

    void AddParticipation(StoredLeaderboardPeriod stored)
    {
        if (!_leaderboards.TryGetValue(stored.LeaderboardId, out var leaderboard)) return;
        var participation = new LeaderboardPeriod
        {
            Id = stored.Id,
            Leaderboard = leaderboard,
            StartUnixTime = stored.StartUnixTime,
            StartTime = WithKind(stored.StartTime, DateTimeKind.Utc),
            FinishTime = WithKind(stored.FinishTime, DateTimeKind.Utc),
            OwnScore = stored.OwnScore,
            TryCount = stored.TryCount,
        };
        participation.OwnPlace.Value = stored.OwnPlace;
        participation.OwnPrize.Value = stored.OwnPrize;
        participation.State.Value = stored.State;
        participation.Standings.Value = stored.Standings;
        Participations[stored.Id] = participation;
    }

    // In the file the times, which are all UTC, have no zone.
    static DateTime WithKind(DateTime time, DateTimeKind kind) => DateTime.SpecifyKind(time, kind);
}
