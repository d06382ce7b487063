using Velkor.Engine.Nodes;

namespace Velkor.Engine.Layout;

/// <summary>Places children one after another; those that grow share the free space.</summary>
public abstract class Line : LayoutGroup
{
    /// <summary>Cross-axis alignment of the children.</summary>
    public Align Across
    {
        get;
        set
        {
            field = value;
            Invalidate();
        }
    }

    /// <summary>Main-axis alignment of the children, if none of them grows.</summary>
    public Align Along
    {
        get;
        set
        {
            field = value;
            Invalidate();
        }
    }

    protected float Gaps(int count) => Math.Max(0, count - 1) * Gap;

    /// <summary>The free space before the first child, and the extra space in each gap.</summary>
    protected (float Before, float Between) Spread(float free, int count) => Along switch
    {
        // Children that don't fit overflow at the end, or at both ends if they are centered.
        _ when free <= 0 => (Along == Align.Center ? free / 2 : 0, 0),
        Align.Center => (free / 2, 0),
        Align.End => (free, 0),
        Align.Stretch when count > 1 => (0, free / (count - 1)),
        _ => (0, 0),
    };

    protected float Offset(Node child, float room, float size) => (child.AlignSelf ?? Across) switch
    {
        Align.Center or Align.Stretch => (room - size) / 2,
        Align.End => room - size,
        _ => 0,
    };

    protected bool Stretches(Node child, float? preferred) =>
        preferred is null && (child.AlignSelf ?? Across) == Align.Stretch;
}
