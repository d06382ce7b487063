/*
 * Answers daily-quest/get-state; DailyQuest chooses its step from the flags.
 */
using Velkor.Zentrix.Progress;

namespace Velkor.Zentrix.DevTools.Tutorials;

sealed record DailyQuestStateResponseData(bool IsClaimed, bool IsCompleted, RewardItemResponseData Reward);
