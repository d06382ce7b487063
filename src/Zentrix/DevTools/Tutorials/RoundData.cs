namespace Velkor.Zentrix.DevTools.Tutorials;

/// <summary>A round of a tournament that has several.</summary>
/// <param name="Index">Zero-based.</param>
sealed record RoundData(int Index, uint EntryGems, float ScoreMultiplier, RoundState State);
