using Newtonsoft.Json.Linq;
using Velkor.Zentrix.Progress;

namespace Velkor.Zentrix.Rewards;

/// <summary>Config depends on the gift. It is parsed separately, so that an invalid one doesn't affect the other gifts.</summary>
sealed record GiftResponseData(string? Id, bool Enabled, RewardItemResponseData[]? Rewards, JRaw? Config);

sealed record GiftConfigResponseData(long NextClaimDate, float CooldownInSeconds, uint AdsCount, string? AdsPlacement);
