using Velkor.Zentrix.Config;
using Velkor.Zentrix.Tournaments.Standings;

namespace Velkor.Zentrix.Tournaments;

/// <summary>An element of a cache file. Its members are named, and ordered, as the files of earlier versions have them. The times are in ticks.</summary>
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

    /// <summary>Missing in the files of earlier versions, which hold all games since the first.</summary>
    public uint number { get; init; }
}
