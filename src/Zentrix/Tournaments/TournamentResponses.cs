/*
 * Describes what the server sends about a tournament: its identity and limits, the price of entry
 * and the prizes by place. Newtonsoft fills these records and TournamentStore maps them to models,
 * putting empty values where optional names or arrays are null. The price and prize records
 * inherit Gems and Cash from ItemResponseData and may add options with amounts of their own.
 */
using Newtonsoft.Json;
using Velkor.Zentrix.Account;

namespace Velkor.Zentrix.Tournaments;

public sealed record TournamentResponseData
{
    /// <summary>
    /// A missing or null value makes deserialization throw, so no answer without an id gets as far
    /// as the mapping.
    /// </summary>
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
    public long AdStartAvailableAt { get; init; }
}

public sealed record TournamentEntryCostResponseData : ItemResponseData
{
    public bool AdAllowed { get; init; }
    public uint AdCount { get; init; }
    public TournamentEntryCostOptionsResponseData[]? Options { get; init; }
}

/// <summary>
/// The JSON says token and ticket where the code says Cash and Gems. The property target puts the
/// attribute on the generated property.
/// </summary>
public sealed record TournamentEntryCostOptionsResponseData(
    [property: JsonProperty("token")] double Cash,
    [property: JsonProperty("ticket")] uint Gems,
    uint MedalMultiplier);

/// <summary>The prize for a range of places. LowPlace is the last place of the range, zero-based.</summary>
public sealed record RewardResponseData : ItemResponseData
{
    public uint LowPlace { get; init; }
    /// <summary>
    /// Read from lb_medals_ad, whereas the options take their medals from lb_medals.
    /// </summary>
    [JsonProperty("lb_medals_ad")] public uint Medals { get; init; }
    public uint Experience { get; init; }
    public float ExperiencePercent { get; init; }
    public RewardOptionsResponseData[]? Options { get; init; }
}

public sealed record RewardOptionsResponseData(
    [property: JsonProperty("token")] double Cash,
    [property: JsonProperty("ticket")] uint Gems,
    uint MedalMultiplier,
    uint Experience,
    [property: JsonProperty("lb_medals")] uint Medals);
