namespace Velkor.Zentrix.Progress;

/// <param name="Number">Starts at 1.</param>
/// <param name="Experience">Experience needed to complete the level.</param>
/// <param name="IsSecret">Whether the rewards are hidden until the level is complete.</param>
public sealed record PlayerLevel(uint Number, uint Experience, bool IsSecret, IReadOnlyList<RewardItem> Rewards);
