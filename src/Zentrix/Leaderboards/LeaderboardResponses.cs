using Newtonsoft.Json;
using Velkor.Zentrix.Account;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Leaderboards;

// What the server tells about leaderboards. Kinds and states come as a name or its number, and are read as texts:
// one that this version doesn't know yet must not hide all the others.

public sealed record LeaderboardResponseData
{
    [JsonRequired]
    public required string id { get; init; }

    public string? name { get; init; }
    public string? description { get; init; }
    public LeaderboardRewardResponseData[]? rewards { get; init; }
    public string[]? game_types { get; init; }
    public string? type { get; init; }
    public string? sub_type { get; init; }
    public bool best_score { get; init; }
}

/// <summary>The prize of the places up to the low place, which counts from 0.</summary>
public sealed record LeaderboardRewardResponseData : ItemResponseData
{
    public uint low_place { get; init; }
}

/// <summary>One period; its times are in seconds since 1970.</summary>
public sealed record LeaderboardUserStateResponseData(long start_unix_time, long end_unix_time, uint try_count, string? state);

public sealed record LeaderboardPlaceResponseData(string? prof_id, string? name, string? avatar_image, uint score);

public sealed record ClaimLeaderboardRewardResponseData(BalanceServerData? balance);
