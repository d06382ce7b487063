namespace Velkor.Zentrix.Config;

/// <summary>The ads before and after a game.</summary>
public readonly record struct AdsGroupConfig(AdPlacementConfig BeforeGame, AdPlacementConfig AfterGame);

/// <summary>How many ads to show, once the player has played <c>GamesCount</c> games.</summary>
public readonly record struct AdPlacementConfig(AdType Type, uint Count, uint GamesCount);
