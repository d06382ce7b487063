namespace Velkor.Zentrix.Games.SlidingTiles.Rules;

/// <summary>Two equal tiles have become one.</summary>
/// <param name="IsRecord">There was no greater one before.</param>
public readonly record struct Merge(Cell From, Cell To, int Number, bool IsRecord);
