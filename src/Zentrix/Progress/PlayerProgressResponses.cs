using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Progress;

/// <summary>The player's level and experience. The list of levels never changes, so most responses omit it.</summary>
public sealed record PlayerProgressResponseData(
    uint CurrentLevelExperience, uint CurrentLevel, uint ClaimedLevel, PlayerLevelResponseData[]? Levels, BalanceServerData? Balance = null);

public sealed record PlayerLevelResponseData(uint Level, bool IsSecret, uint Experience, RewardItemResponseData[]? Rewards);
