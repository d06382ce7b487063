/*
 * Reports games, rooms and leaderboards from start to end. Apart from GameStats, which builds its
 * own dictionary, the methods pass name and value pairs to TrackUser, where a name given twice
 * would throw. Zeros are passed on as they are, so a score or reward of 0 stays visible in
 * reports.
 */
namespace Velkor.Zentrix.Analytics;

// Games and tournaments. The pool size is the matchmaking division, as a range of games played.
public sealed partial class AnalyticsEvents
{
    /// <summary>
    /// The scene is sent as "game_type", the name under which the room and leaderboard events send
    /// their gameType.
    /// </summary>
    public void GameStart(string tournamentId, string tourName, string tourSystemName, string startOption, string gameScene, string poolSize) =>
        TrackUser("game_start",
            ("tour_id", tournamentId), ("tour_name", tourName), ("tour_system_name", tourSystemName),
            ("start_option", startOption), ("game_type", gameScene), ("pool_size", poolSize));

    /// <summary>
    /// The participation id goes out as "tour_try_id" here and in GameStats, but as
    /// "participation_id" in the room events, so joining them needs both names.
    /// </summary>
    public void GameEnd(
        string tournamentId, string tourName, string tourSystemName, string startOption, string participationId,
        string gameScene, uint score, string poolSize) =>
        TrackUser("game_end",
            ("tour_id", tournamentId), ("tour_name", tourName), ("tour_system_name", tourSystemName),
            ("start_option", startOption), ("tour_try_id", participationId), ("score", score),
            ("game_type", gameScene), ("pool_size", poolSize));

    /// <summary>Sends the game's own statistics, if it has any.</summary>
    public void GameStats(
        string tournamentId, string tourName, string tourSystemName, string participationId,
        string gameName, uint score, string poolSize, IReadOnlyDictionary<string, object>? stats)
    {
        // Only null suppresses the event; an empty dictionary still sends it with the tournament
        // and score.
        if (stats is null) return;
        // The event name depends on the game: "blocks" gives game_stats_blocks. The statistics are
        // copied, so the caller's dictionary stays unchanged, and the entries below replace any of
        // the same name: if the game supplies a score of 5 and the argument is 120, 120 is sent.
        Track($"game_stats_{gameName}", AnalyticEventType.User, new Dictionary<string, object?>(stats!)
        {
            ["tour_id"] = tournamentId,
            ["tour_name"] = tourName,
            ["tour_system_name"] = tourSystemName,
            ["tour_try_id"] = participationId,
            ["score"] = score,
            ["pool_size"] = poolSize,
        }, isDefaultDataEnabled: true);
    }

    public void GameBlocksClearField(uint clearNumber) => TrackUser("game_blocks_clear_field", ("clear_num", clearNumber));

    /// <summary>
    /// The room's state is sent as text, "end" for a closed room and "waiting" for an open one. The
    /// start time is passed unconverted, as in RoomEnd, so both events show it alike.
    /// </summary>
    public void RoomStart(
        string tournamentId, string tournamentName, string tournamentSystemName, string gameType, string participationId,
        string roomId, DateTime startTime, bool isRoomClosed, int usersCount, uint usersMaxCount, string poolSize) =>
        TrackUser("room_start",
            ("tour_id", tournamentId), ("tour_name", tournamentName), ("tour_system_name", tournamentSystemName),
            ("game_type", gameType), ("participation_id", participationId), ("room_id", roomId), ("room_start_date", startTime),
            ("room_state", isRoomClosed ? "end" : "waiting"), ("users_count", usersCount), ("users_max_count", usersMaxCount),
            ("pool_size", poolSize));

    public void RoomEnd(
        string tournamentId, string tournamentName, string tournamentSystemName, string gameType, string participationId,
        string roomId, DateTime startTime, DateTime finishTime, uint score, uint place, double tokensReward, uint medalsReward,
        string poolSize) =>
        TrackUser("room_end",
            ("tour_id", tournamentId), ("tour_name", tournamentName), ("tour_system_name", tournamentSystemName),
            ("game_type", gameType), ("participation_id", participationId), ("room_id", roomId),
            ("room_start_date", startTime), ("room_end_date", finishTime), ("score", score), ("final_place", place),
            ("token_reward", tokensReward), ("medal_reward", medalsReward), ("pool_size", poolSize));

    /// <summary>
    /// Sent as a league event, with "league_" names for the leaderboard's id and dates. It goes out
    /// even when the reward is 0.
    /// </summary>
    public void LeaderboardEnd(
        string leaderboardId, DateTime startTime, DateTime finishTime, string gameType, string scoreType,
        bool isBestScore, uint place, double tokensReward, uint tryCount) =>
        TrackUser("league_end_reward",
            ("league_id", leaderboardId), ("league_start_date", startTime), ("league_end_date", finishTime),
            ("game_type", gameType), ("score_type", scoreType), ("best_score", isBestScore),
            ("try_count", tryCount), ("final_place", place), ("token_reward", tokensReward));
}
