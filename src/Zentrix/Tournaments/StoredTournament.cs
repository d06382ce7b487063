using Velkor.Zentrix.Config;
using Velkor.Zentrix.Tournaments.Standings;

namespace Velkor.Zentrix.Tournaments;

// The elements of the cache files. Their members are named, and ordered, as the files of earlier versions have them.

sealed record StoredTournament
{
    public required string id { get; init; }
    public required string name { get; init; }
    public required string systemName { get; init; }
    public required string gameId { get; init; }
    public required bool enabled { get; init; }
    public required uint priority { get; init; }
    public required EntryCost entryCost { get; init; }
    public required uint maxPassCount { get; init; }
    public required Prize totalReward { get; init; }
    public required PrizeTier[] placementsRewards { get; init; }
    public required uint maxParticipantCount { get; init; }
}

/// <summary>The times are in ticks.</summary>
sealed record StoredParticipation
{
    public required string id { get; init; }
    public required string tournamentId { get; init; }
    public required string roomId { get; init; }
    public required uint entryOptionIndex { get; init; }
    public required int passCount { get; init; }
    public required uint ownBestScore { get; init; }
    public required uint ownBestPlace { get; init; }
    public required Prize ownTotalReward { get; init; }
    public required long createDateTime { get; init; }
    public required long roomCreateDateTime { get; init; }
    public required long roomCloseDateTime { get; init; }
    public required int participantCount { get; init; }
    public required ParticipationState state { get; init; }
    public required Standing[] leaderboardPlaces { get; init; }
    public required MatchmakingDivision matchmakingDivision { get; init; }
}
