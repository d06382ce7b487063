namespace Velkor.Zentrix.Config;

/// <summary>The advertisements around a game.</summary>
public readonly record struct AdsGroupConfig(AdPlacementConfig BeforeGame, AdPlacementConfig AfterGame);

/// <summary>So many advertisements, once the player has played so many games.</summary>
public readonly record struct AdPlacementConfig(AdvertisementType Type, uint Count, uint GamesCount);
