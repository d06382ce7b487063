/*
 * Reports progress on the level road, daily bonuses and the gift screen, each call as one user
 * event with default data.
 */
namespace Velkor.Zentrix.Analytics;

// Rewards for playing and for returning. The player's level road is reported as a trophy road.
public sealed partial class AnalyticsEvents
{
    public void LevelRoadLevelUp(uint level) => TrackUser("trophy_road_lvl_up", ("lvl", level));

    public void LevelRoadView(uint level) => TrackUser("trophy_road_view", ("lvl", level));

    public void LevelRoadHowToPlay(uint level) => TrackUser("trophy_road_how_to_play", ("lvl", level));

    /// <summary>
    /// The two levels can differ: a player on level 7 who collects the reward of level 5 sends lvl
    /// 7 and claimed_lvl 5.
    /// </summary>
    public void PlayerProgressClaim(uint level, uint claimedLevel, double amount, string type) =>
        TrackUser("trophy_road_claim", ("lvl", level), ("claimed_lvl", claimedLevel), ("amount", amount), ("type", type));

    /// <summary>
    /// PlayerProgressExp sends the same event name with other parameters. Reports can tell them
    /// apart only by these: balances and a start date here, a percentage there.
    /// </summary>
    public void TrophyRoadExp(uint level, DateTime startDate, string? eventId, uint oldExperience, uint newExperience) =>
        TrackUser("trophy_road_exp",
            ("lvl", level), ("date_start", startDate), ("exp_balance_old", oldExperience), ("exp_balance_new", newExperience), ("id", eventId));

    public void PlayerProgressExp(uint level, float percent) => TrackUser("trophy_road_exp", ("lvl", level), ("exp_percent", percent));

    public void ShowDailyBonus(int rewardNumber, int day) => TrackUser("daily_reward_show", ("num_reward", rewardNumber), ("day", day));

    public void ClaimDailyBonus(int rewardNumber, int day, string rewardType, double amount) =>
        TrackUser("daily_reward_claim", ("num_reward", rewardNumber), ("day", day), ("reward_type", rewardType), ("amount", amount));

    public void GiftView() => TrackUser("gift_view");
}
