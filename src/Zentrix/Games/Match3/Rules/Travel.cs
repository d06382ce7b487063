namespace Velkor.Zentrix.Games.Match3.Rules;

/// <summary>A block on its way to another cell. New ones start above the field, in the order in which they come.</summary>
public readonly record struct Travel(Block Block, Cell From, Cell To);
