namespace Velkor.Zentrix.Games.SlidingTiles.Rules;

/// <summary>Two equal tiles have become one.</summary>
/// <param name="IsRecord">It is the highest number so far.</param>
public readonly record struct Merge(Cell From, Cell To, int Number, bool IsRecord);
