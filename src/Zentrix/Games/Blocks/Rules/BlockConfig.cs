/*
 * Describes a kind of block and creates the BlockData for it, which leaves out the sprite and
 * refers back by ID.
 */
using Velkor.Engine.Art;

namespace Velkor.Zentrix.Games.Blocks.Rules;

public sealed class BlockConfig
{
    public required int Id { get; init; }

    public required BlockType Type { get; init; }

    /// <summary>Null for empty cells, so that the field shows through.</summary>
    public Picture? Sprite { get; init; }

    public uint PlacePoints { get; init; }

    public uint DestroyPoints { get; init; }

    /// <summary>
    /// The position can be left out where just the content gets copied, as in Field.Init.
    /// </summary>
    public BlockData GetData(Cell position = default) => new()
    {
        Id = Id,
        Type = Type,
        Cell = position,
        PlacePoints = PlacePoints,
        DestroyPoints = DestroyPoints,
    };
}
