namespace Velkor.Zentrix.Leaderboards;

/// <summary>What a leaderboard ranks players by.</summary>
public enum LeaderboardType : byte
{
    Unknown = 0,
    GameScore = 1,
    Medals = 2,
}
