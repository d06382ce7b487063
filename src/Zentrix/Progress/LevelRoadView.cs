namespace Velkor.Zentrix.Progress;

/// <summary>What the player has seen of their road; kept by the server under these names.</summary>
sealed record LevelRoadView(uint lastShownNewLevelScreen = 0, uint lastShownProgressLevel = 0, float lastShownProgressExp = 0);
