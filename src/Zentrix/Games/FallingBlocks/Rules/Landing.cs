namespace Velkor.Zentrix.Games.FallingBlocks.Rules;

/// <summary>A piece has come to rest.</summary>
/// <param name="Rows">Those that it has filled, from the bottom; they are gone.</param>
/// <param name="Dropped">Over how many rows the player let it drop.</param>
public sealed record Landing(Piece Piece, IReadOnlyList<int> Rows, int Dropped);
