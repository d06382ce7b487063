/*
 * Holds the daily quest's progress flags and its reward.
 */
using Velkor.Zentrix.Progress;

namespace Velkor.Zentrix.DevTools.Tours;

sealed record DailyQuestStateResponseData(bool IsClaimed, bool IsCompleted, RewardItemResponseData Reward);
