namespace Velkor.Zentrix.Rewards;

/// <summary>Where rewards fly to. All of it lies on a bar, which comes forward for them.</summary>
public sealed record RewardGoals(Node Bar, Purse Gems, Purse Tokens, Node Level, Node Avatar);
