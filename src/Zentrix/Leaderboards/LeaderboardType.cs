namespace Velkor.Zentrix.Leaderboards;

/// <summary>What a leaderboard ranks players by.</summary>
public enum LeaderboardType : byte
{
    UNKNOWN = 0,
    GAME_SCORE = 1,
    MEDALS = 2,
}
