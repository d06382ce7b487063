namespace Velkor.Zentrix.Config;

/// <summary>How many ads to show, once the player has played <c>GamesCount</c> games.</summary>
public readonly record struct AdPlacementConfig(AdType Type, uint Count, uint GamesCount);
