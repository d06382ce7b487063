using Velkor.Zentrix.Progress;

namespace Velkor.Zentrix.Rewards;

/// <param name="Index">Zero-based.</param>
/// <param name="NeedsEmail">Whether only players with a confirmed email address can claim it.</param>
public sealed record DailyBonusDay(int Index, bool IsClaimed, bool NeedsEmail, IReadOnlyList<RewardItem> Rewards);
