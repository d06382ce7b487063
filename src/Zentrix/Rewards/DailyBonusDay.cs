using Velkor.Zentrix.Progress;

namespace Velkor.Zentrix.Rewards;

/// <param name="Index">From 0.</param>
/// <param name="NeedsEmail">Only players whose e-mail address is confirmed can claim it.</param>
public sealed record DailyBonusDay(int Index, bool IsClaimed, bool NeedsEmail, IReadOnlyList<RewardItem> Rewards);
