using Newtonsoft.Json;
using Velkor.Zentrix.Progress;

namespace Velkor.Zentrix.Tournaments;

/// <summary>The player's seat in a room, and who else is there. All times are in seconds since 1970.</summary>
public sealed record ParticipationResponseData
{
    [JsonRequired]
    public required string id { get; init; }

    [JsonRequired]
    public required string tournament_id { get; init; }

    public string? room_id { get; init; }
    public int pass_count { get; init; }
    public RewardState reward { get; init; }
    public LeaderboardPlace[]? room_results { get; init; }
    public long create_unix_time { get; init; }
    public long room_create_unix_time { get; init; }
    public long room_close_unix_time { get; init; }
    public MatchmakingDivision? matchmaking_division { get; init; }
    public uint entry_option_index { get; init; }

    /// <summary>The player's level, when a game has just brought experience.</summary>
    public PlayerProgressResponseData? trophy_road { get; init; }

    [JsonIgnore]
    public Config.MatchmakingDivision Division => new()
    {
        minGamesCount = matchmaking_division?.min_games_count,
        maxGamesCount = matchmaking_division?.max_games_count,
    };

    public readonly record struct RewardState(bool is_rewarded, bool is_claimed);

    public sealed record LeaderboardPlace
    {
        public string? id { get; init; }
        public string? name { get; init; }
        public string? avatar_image { get; init; }
        public uint score { get; init; }
        public bool ad_payment { get; init; }
        public uint medal_multiplier { get; init; }
        public uint medal_multiplier_modifier { get; init; }
    }

    public sealed record MatchmakingDivision(uint? min_games_count, uint? max_games_count);
}
