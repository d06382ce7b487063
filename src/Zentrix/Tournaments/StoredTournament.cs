namespace Velkor.Zentrix.Tournaments;

/// <summary>An element of a cache file. Its members are named, and ordered, as the files of earlier versions have them.</summary>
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
