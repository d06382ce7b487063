using Velkor.Zentrix.Account;

namespace Velkor.Zentrix.Progress;

/// <summary>What the server says of a reward that it has given.</summary>
/// <param name="NextClaimDate">When the next one opens, of those that come day by day.</param>
public sealed record RewardClaimResponseData(long NextClaimDate) : PrizeResponseData;
