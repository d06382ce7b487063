/*
 * Holds the server's answer about the daily bonus, which DailyBonus.Read rejects if the rewards or
 * a day's items are null or empty.
 */
using Velkor.Zentrix.Progress;

namespace Velkor.Zentrix.Rewards;

sealed record DailyBonusStateResponseData(long NextClaimDate, int CurrentDayIndex, uint StartGamesCount, DailyBonusRewardResponseData[]? Rewards);

sealed record DailyBonusRewardResponseData(bool IsClaimed, bool RegisterRequired, int DayIndex, RewardItemResponseData[]? Items);
