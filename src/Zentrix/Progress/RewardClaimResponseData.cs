using Velkor.Zentrix.Account;

namespace Velkor.Zentrix.Progress;

/// <param name="NextClaimDate">When the next daily bonus is available.</param>
public sealed record RewardClaimResponseData(long NextClaimDate) : PrizeResponseData;
