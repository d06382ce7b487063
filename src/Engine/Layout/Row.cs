using System.Numerics;
using Velkor.Engine.Nodes;

namespace Velkor.Engine.Layout;

/// <summary>Places children from left to right.</summary>
public sealed class Row : Line
{
    public Row() => Across = Align.Center;

    protected override Vector2 MeasureChildren(float width)
    {
        var (used, grow) = Widths(width);
        var free = width - used;
        var (size, count) = (Vector2.Zero, 0);
        foreach (var child in Placed)
        {
            var preferred = child.Measure(child.Grow > 0 && float.IsFinite(free) ? Share(child, free, grow) : width);
            size = new(size.X + preferred.X, Math.Max(size.Y, preferred.Y));
            count++;
        }

        return size + new Vector2(Gaps(count), 0);
    }

    protected override void PlaceChildren(Vector2 room)
    {
        var (used, grow) = Widths(room.X);
        var free = room.X - used;
        var count = 0;
        foreach (var _ in Placed) count++;

        var (before, between) = grow > 0 ? (0, 0) : Spread(free, count);
        var x = Padding.Left + before;
        foreach (var child in Placed)
        {
            var width = child.Grow > 0 ? Share(child, free, grow) : child.Measure(room.X).X;
            var height = Stretches(child, child.PreferredHeight) ? room.Y : child.Measure(width).Y;
            child.PlaceFromTop(new(x, Padding.Top + Offset(child, room.Y, height)), new(width, height));
            x += width + Gap + between;
        }
    }

    static float Share(Node child, float free, float grow) => Math.Max(0, free * child.Grow / grow);

    (float Used, float Grow) Widths(float width)
    {
        var (used, grow, count) = (0f, 0f, 0);
        foreach (var child in Placed)
        {
            if (child.Grow > 0) grow += child.Grow;
            else used += child.Measure(width).X;
            count++;
        }

        return (used + Gaps(count), grow);
    }
}
