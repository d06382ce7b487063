namespace Velkor.Zentrix.Config;

/// <summary>The advertisements around a game.</summary>
public readonly record struct AdsGroupConfig(AdPlacementConfig beforeGame, AdPlacementConfig afterGame);

/// <summary>So many advertisements, once the player has played so many games.</summary>
public readonly record struct AdPlacementConfig(AdPlacementType type, uint count, uint gamesCount);
