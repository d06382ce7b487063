using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Progress;

/// <summary>Where the player stands. The levels never change, so most answers do without them.</summary>
public sealed record PlayerProgressResponseData(
    uint current_level_experience, uint current_level, uint claimed_level, PlayerLevelResponseData[]? levels, BalanceServerData? balance = null);

public sealed record PlayerLevelResponseData(uint level, bool is_secret, uint experience, RewardItemResponseData[]? rewards);
