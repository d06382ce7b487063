using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Tournaments.Standings;

namespace Velkor.Zentrix.Tournaments;

/// <summary>An element of a cache file. Its members are named, and ordered, as the files of earlier versions have them. The times are in ticks.</summary>
[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
sealed record StoredParticipation
{
    public required string Id { get; init; }
    public required string TournamentId { get; init; }
    public required string RoomId { get; init; }
    public required uint EntryOptionIndex { get; init; }
    public required int PassCount { get; init; }
    public required uint OwnBestScore { get; init; }
    public required uint OwnBestPlace { get; init; }
    [JsonProperty("ownTotalReward")] public required Prize OwnPrize { get; init; }
    [JsonProperty("createDateTime")] public required long CreatedAt { get; init; }
    [JsonProperty("roomCreateDateTime")] public required long RoomOpenedAt { get; init; }
    [JsonProperty("roomCloseDateTime")] public required long RoomClosesAt { get; init; }
    public required int ParticipantCount { get; init; }
    public required ParticipationState State { get; init; }
    [JsonProperty("leaderboardPlaces")] public required Standing[] Standings { get; init; }
    public required MatchmakingDivision MatchmakingDivision { get; init; }

    /// <summary>Missing in the files of earlier versions, which hold all games since the first.</summary>
    public uint Number { get; init; }
}
