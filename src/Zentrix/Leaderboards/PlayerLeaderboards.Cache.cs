namespace Velkor.Zentrix.Leaderboards;

// Keeps the periods with their rows for the next start.
public sealed partial class PlayerLeaderboards
{
    void FlushCache() => _cache.Write(Participations.Values.Select(participation => new StoredLeaderboardPeriod
    {
        id = participation.id,
        leaderboardId = participation.leaderboard.id,
        startUnixTime = participation.startUnixTime,
        startTime = WithKind(participation.startTime, DateTimeKind.Unspecified),
        finishTime = WithKind(participation.finishTime, DateTimeKind.Unspecified),
        ownScore = participation.ownScore,
        ownPlace = participation.ownPlace.Value,
        ownReward = participation.ownPrize.Value,
        tryCount = participation.tryCount,
        state = participation.state.Value,
        placements = participation.standings.Value ?? [],
    }));

    void AddParticipation(StoredLeaderboardPeriod stored)
    {
        if (!_leaderboards.TryGetValue(stored.leaderboardId, out var leaderboard)) return;
        var participation = new LeaderboardPeriod
        {
            id = stored.id,
            leaderboard = leaderboard,
            startUnixTime = stored.startUnixTime,
            startTime = WithKind(stored.startTime, DateTimeKind.Utc),
            finishTime = WithKind(stored.finishTime, DateTimeKind.Utc),
            ownScore = stored.ownScore,
            tryCount = stored.tryCount,
        };
        participation.ownPlace.Value = stored.ownPlace;
        participation.ownPrize.Value = stored.ownReward;
        participation.state.Value = stored.state;
        participation.standings.Value = stored.placements;
        Participations[stored.id] = participation;
    }

    // In the file the times, which are all UTC, have no zone.
    static DateTime WithKind(DateTime time, DateTimeKind kind) => DateTime.SpecifyKind(time, kind);
}
