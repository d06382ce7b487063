using Velkor.Zentrix.Config;
using Velkor.Zentrix.Progress;

namespace Velkor.Zentrix.Rewards;

/// <summary>What a gift holds, and when.</summary>
/// <param name="NextClaim">When it can be claimed; long ago for one that never was.</param>
/// <param name="Cooldown">From one to the next.</param>
/// <param name="Ads">So many advertisements are watched for it.</param>
public sealed record GiftOffer(IReadOnlyList<RewardItem> Rewards, DateTimeOffset NextClaim, TimeSpan Cooldown, uint Ads, AdvertisementType AdKind);
