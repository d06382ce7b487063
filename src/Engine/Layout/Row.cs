using System.Numerics;
using Velkor.Engine.Nodes;

namespace Velkor.Engine.Layout;

/// <summary>Places children from left to right.</summary>
public sealed class Row : Line
{
    public Row() => Across = Align.Center;

    protected override Vector2 MeasureChildren(float width)
    {
        var (taken, grow) = Widths(width);
        var left = width - taken;
        var (size, count) = (Vector2.Zero, 0);
        foreach (var child in Placed)
        {
            var wanted = child.Measure(child.Grow > 0 && float.IsFinite(left) ? Share(child, left, grow) : width);
            size = new(size.X + wanted.X, Math.Max(size.Y, wanted.Y));
            count++;
        }

        return size + new Vector2(Gaps(count), 0);
    }

    protected override void PlaceChildren(Vector2 room)
    {
        var (taken, grow) = Widths(room.X);
        var left = room.X - taken;
        var count = 0;
        foreach (var _ in Placed) count++;

        var (before, between) = grow > 0 ? (0, 0) : Spread(left, count);
        var x = Padding.Left + before;
        foreach (var child in Placed)
        {
            var width = child.Grow > 0 ? Share(child, left, grow) : child.Measure(room.X).X;
            var height = Stretches(child, child.WantedHeight) ? room.Y : child.Measure(width).Y;
            child.PlaceFromTop(new(x, Padding.Top + Offset(child, room.Y, height)), new(width, height));
            x += width + Gap + between;
        }
    }

    static float Share(Node child, float left, float grow) => Math.Max(0, left * child.Grow / grow);

    (float Taken, float Grow) Widths(float width)
    {
        var (taken, grow, count) = (0f, 0f, 0);
        foreach (var child in Placed)
        {
            if (child.Grow > 0) grow += child.Grow;
            else taken += child.Measure(width).X;
            count++;
        }

        return (taken + Gaps(count), grow);
    }
}
