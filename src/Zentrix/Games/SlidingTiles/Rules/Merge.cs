namespace Velkor.Zentrix.Games.SlidingTiles.Rules;

/// <summary>Two equal tiles have become one.</summary>
/// <param name="IsRecord">True if the number is the highest so far.</param>
public readonly record struct Merge(Cell From, Cell To, int Number, bool IsRecord);
