using Velkor.Zentrix.Account;

namespace Velkor.Zentrix.Leaderboards;

/// <summary>The prize for a range of places. LowPlace is the last place of the range, zero-based.</summary>
public sealed record LeaderboardRewardResponseData : ItemResponseData
{
    public uint LowPlace { get; init; }
}

/// <summary>A period. Times are Unix times in seconds.</summary>
public sealed record LeaderboardUserStateResponseData(long StartUnixTime, long EndUnixTime, uint TryCount, string? State);

public sealed record LeaderboardPlaceResponseData(string? ProfId, string? Name, string? AvatarImage, uint Score);
