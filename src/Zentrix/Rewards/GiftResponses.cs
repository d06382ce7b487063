using Newtonsoft.Json.Linq;
using Velkor.Zentrix.Progress;

namespace Velkor.Zentrix.Rewards;

/// <summary>The rest depends on the gift, so a damaged one doesn't spoil the others.</summary>
sealed record GiftResponseData(string? Id, bool Enabled, RewardItemResponseData[]? Rewards, JRaw? Config);

sealed record GiftConfigResponseData(long NextClaimDate, float CooldownInSeconds, uint AdsCount, string? AdsPlacement);
