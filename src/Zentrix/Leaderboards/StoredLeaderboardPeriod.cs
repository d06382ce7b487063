using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;
using Velkor.Zentrix.Tournaments;
using Velkor.Zentrix.Tournaments.Standings;

namespace Velkor.Zentrix.Leaderboards;

/// <summary>An element of the cache file. Its members are named, and ordered, as the files of earlier versions have them.</summary>
[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
sealed record StoredLeaderboardPeriod
{
    public required string Id { get; init; }
    public required string LeaderboardId { get; init; }
    public required long StartUnixTime { get; init; }
    public required DateTime StartTime { get; init; }
    public required DateTime FinishTime { get; init; }
    public required uint OwnScore { get; init; }
    public required uint OwnPlace { get; init; }
    [JsonProperty("ownReward")] public required Prize OwnPrize { get; init; }
    public required uint TryCount { get; init; }
    public required LeaderboardPeriodState State { get; init; }
    [JsonProperty("placements")] public required Standing[] Standings { get; init; }
}
