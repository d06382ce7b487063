namespace Velkor.Zentrix.Games.Blocks.Rules;

/// <summary>A cell of the field, or a filled cell of a figure. The field keeps the same objects during the whole game.</summary>
public sealed class BlockData
{
    /// <summary>The ID of its <see cref="BlockConfig"/>.</summary>
    public int Id { get; set; }

    public BlockType Type { get; set; }

    public Cell Cell { get; init; }

    public uint PlacePoints { get; set; }

    public uint DestroyPoints { get; set; }

    /// <summary>Copies everything but the position.</summary>
    public void CopyFrom(BlockData other) =>
        (Id, Type, PlacePoints, DestroyPoints) = (other.Id, other.Type, other.PlacePoints, other.DestroyPoints);
}
