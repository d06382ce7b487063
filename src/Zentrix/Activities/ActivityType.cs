namespace Velkor.Zentrix.Activities;

public enum ActivityType
{
    NONE = 0,
    UFO_TOURNAMENT = 1,
    BLOCKS_TOURNAMENT = 2,
    MATCH3_TOURNAMENT = 3,
    MEDALS_LEADERBOARD = 4,
    GAME_SCORE_LEADERBOARD = 5,
}
