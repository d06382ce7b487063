namespace Velkor.Zentrix.Progress;

/// <summary>Where the player stands. The levels never change, so most answers do without them.</summary>
public sealed record PlayerProgressResponseData(
    uint CurrentLevelExperience, uint CurrentLevel, uint ClaimedLevel, PlayerLevelResponseData[]? Levels, BalanceServerData? Balance = null);

public sealed record PlayerLevelResponseData(uint Level, bool IsSecret, uint Experience, RewardItemResponseData[]? Rewards);
