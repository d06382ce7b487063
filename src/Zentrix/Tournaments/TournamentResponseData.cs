/*
 * Carries one tournament from the server's JSON to TournamentStore, which replaces null names and
 * rewards with empty ones. Newtonsoft rejects JSON where a JsonRequired property is missing or
 * null.
 */
using Newtonsoft.Json;

namespace Velkor.Zentrix.Tournaments;

public sealed record TournamentResponseData
{
    [JsonRequired]
    public required string Id { get; init; }

    public string? Name { get; init; }
    public string? SystemName { get; init; }

    [JsonRequired]
    public required string GameId { get; init; }

    public bool Enabled { get; init; }
    public uint OrderIndex { get; init; }
    public uint UnlockLevel { get; init; }

    [JsonRequired]
    public required TournamentEntryCostResponseData StartPrice { get; init; }

    public RewardResponseData[]? Rewards { get; init; }
    public uint RoomSize { get; init; }
    public uint MaxParticipantPasses { get; init; }
    /// <summary>
    /// In Unix seconds, so a missing value reads as a time long past.
    /// </summary>
    public long AdStartAvailableAt { get; init; }
}
