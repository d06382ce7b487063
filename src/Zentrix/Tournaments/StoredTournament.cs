using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Velkor.Zentrix.Tournaments;

/// <summary>An element of a cache file. Its members are named, and ordered, as the files of earlier versions have them.</summary>
[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
sealed record StoredTournament
{
    public required string Id { get; init; }
    public required string Name { get; init; }
    public required string SystemName { get; init; }
    public required string GameId { get; init; }
    public required bool Enabled { get; init; }
    [JsonProperty("priority")] public required uint OrderIndex { get; init; }
    public required EntryCost EntryCost { get; init; }
    public required uint MaxPassCount { get; init; }
    [JsonProperty("totalReward")] public required Prize TotalPrize { get; init; }
    [JsonProperty("placementsRewards")] public required PrizeTier[] Prizes { get; init; }
    public required uint MaxParticipantCount { get; init; }
}
