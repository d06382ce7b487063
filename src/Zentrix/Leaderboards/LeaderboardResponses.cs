using Velkor.Zentrix.Account;

namespace Velkor.Zentrix.Leaderboards;

// The short answers about leaderboards.

/// <summary>The prize of the places up to the low place, which counts from 0.</summary>
public sealed record LeaderboardRewardResponseData : ItemResponseData
{
    public uint low_place { get; init; }
}

/// <summary>One period; its times are in seconds since 1970.</summary>
public sealed record LeaderboardUserStateResponseData(long start_unix_time, long end_unix_time, uint try_count, string? state);

public sealed record LeaderboardPlaceResponseData(string? prof_id, string? name, string? avatar_image, uint score);
