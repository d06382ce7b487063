using Velkor.Zentrix.Account;

namespace Velkor.Zentrix.Leaderboards;

// Small responses about leaderboards.

/// <summary>The prize for a range of places. LowPlace is the last one, zero-based.</summary>
public sealed record LeaderboardRewardResponseData : ItemResponseData
{
    public uint LowPlace { get; init; }
}

/// <summary>One period; its times are in seconds since 1970.</summary>
public sealed record LeaderboardUserStateResponseData(long StartUnixTime, long EndUnixTime, uint TryCount, string? State);

public sealed record LeaderboardPlaceResponseData(string? ProfId, string? Name, string? AvatarImage, uint Score);
