using Newtonsoft.Json;
using Velkor.Zentrix.Progress;

namespace Velkor.Zentrix.Tournaments;

/// <summary>The player's participation in a room, and the other players there. All times are Unix times in seconds.</summary>
public sealed record ParticipationResponseData
{
    [JsonRequired]
    public required string Id { get; init; }

    [JsonRequired]
    public required string TournamentId { get; init; }

    public string? RoomId { get; init; }
    public int PassCount { get; init; }
    public RewardState Reward { get; init; }
    public LeaderboardPlace[]? RoomResults { get; init; }
    public long CreateUnixTime { get; init; }
    public long RoomCreateUnixTime { get; init; }
    public long RoomCloseUnixTime { get; init; }
    public DivisionResponseData? MatchmakingDivision { get; init; }
    public uint EntryOptionIndex { get; init; }

    /// <summary>The player's new level, if the game has earned experience.</summary>
    [JsonProperty("trophy_road")]
    public PlayerProgressResponseData? Level { get; init; }

    [JsonIgnore]
    public Config.MatchmakingDivision Division => new()
    {
        MinGamesCount = MatchmakingDivision?.MinGamesCount,
        MaxGamesCount = MatchmakingDivision?.MaxGamesCount,
    };

    public readonly record struct RewardState(bool IsRewarded, bool IsClaimed);

    public sealed record LeaderboardPlace
    {
        public string? Id { get; init; }
        public string? Name { get; init; }
        public string? AvatarImage { get; init; }
        public uint Score { get; init; }
        public bool AdPayment { get; init; }
        public uint MedalMultiplier { get; init; }
        public uint MedalMultiplierModifier { get; init; }
    }

    public sealed record DivisionResponseData(uint? MinGamesCount, uint? MaxGamesCount);
}
