using Velkor.Zentrix.Config;
using Velkor.Zentrix.Progress;

namespace Velkor.Zentrix.Rewards;

/// <summary>The rewards of a gift, and when they can be claimed.</summary>
/// <param name="NextClaim">When the gift can be claimed; far in the past if it never was.</param>
/// <param name="Cooldown">Time between two claims.</param>
/// <param name="Ads">Number of ads to watch before the claim.</param>
public sealed record GiftOffer(IReadOnlyList<RewardItem> Rewards, DateTimeOffset NextClaim, TimeSpan Cooldown, uint Ads, AdType AdKind);
