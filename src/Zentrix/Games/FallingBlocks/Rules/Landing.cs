namespace Velkor.Zentrix.Games.FallingBlocks.Rules;

/// <param name="ClearedRows">The rows that the piece completed, from the bottom; they are already removed.</param>
/// <param name="DroppedRows">The number of rows that the piece fell after the player dropped it.</param>
public sealed record Landing(Piece Piece, IReadOnlyList<int> ClearedRows, int DroppedRows);
