using Velkor.Zentrix.Progress;

namespace Velkor.Zentrix.Rewards;

sealed record DailyBonusStateResponseData(long next_claim_date, int current_day_index, uint start_games_count, DailyBonusRewardResponseData[]? rewards);

sealed record DailyBonusRewardResponseData(bool is_claimed, bool register_required, int day_index, RewardItemResponseData[]? items);
