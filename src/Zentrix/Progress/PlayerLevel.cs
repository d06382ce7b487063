namespace Velkor.Zentrix.Progress;

/// <summary>A step of the player's road.</summary>
/// <param name="Number">From 1.</param>
/// <param name="Experience">What it takes.</param>
/// <param name="IsSecret">Its rewards are a surprise until it is complete.</param>
public sealed record PlayerLevel(uint Number, uint Experience, bool IsSecret, IReadOnlyList<RewardItem> Rewards);
