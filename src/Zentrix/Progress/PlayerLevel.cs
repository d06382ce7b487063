namespace Velkor.Zentrix.Progress;

/// <param name="Number">From 1.</param>
/// <param name="Experience">Experience needed to complete the level.</param>
/// <param name="IsSecret">Its rewards are a surprise until it is complete.</param>
public sealed record PlayerLevel(uint Number, uint Experience, bool IsSecret, IReadOnlyList<RewardItem> Rewards);
