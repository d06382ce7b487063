using Newtonsoft.Json.Linq;
using Velkor.Zentrix.Progress;

namespace Velkor.Zentrix.Rewards;

/// <summary>The rest depends on the gift, so a damaged one doesn't spoil the others.</summary>
sealed record GiftResponseData(string? id, bool enabled, RewardItemResponseData[]? rewards, JRaw? config);

sealed record GiftConfigResponseData(long next_claim_date, float cooldown_in_seconds, uint ads_count, string? ads_placement);
