namespace Velkor.Zentrix.Leaderboards;

public enum LeaderboardState : byte
{
    UNKNOWN = 0,
    EDITED = 1,
    PLANNED = 2,
    IN_PROGRESS = 3,
    COMLETED = 4,
}
