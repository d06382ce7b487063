using System.Numerics;

namespace Velkor.Engine.Layout;

/// <summary>Places children from top to bottom.</summary>
public sealed class Column : Line
{
    public Column() => Across = Align.Stretch;

    protected override Vector2 MeasureChildren(float width)
    {
        var (size, count) = (Vector2.Zero, 0);
        foreach (var child in Placed)
        {
            var preferred = child.Measure(width);
            size = new(Math.Max(size.X, preferred.X), size.Y + preferred.Y);
            count++;
        }

        return size + new Vector2(0, Gaps(count));
    }

    protected override void PlaceChildren(Vector2 room)
    {
        var (used, grow, count) = (0f, 0f, 0);
        foreach (var child in Placed)
        {
            if (child.Grow > 0) grow += child.Grow;
            else used += child.Measure(room.X).Y;
            count++;
        }

        var free = room.Y - used - Gaps(count);
        var (before, between) = grow > 0 ? (0, 0) : Spread(free, count);
        var y = Padding.Top + before;
        foreach (var child in Placed)
        {
            var preferred = child.Measure(room.X);
            var width = Stretches(child, child.PreferredWidth) ? room.X : Math.Min(preferred.X, room.X);
            var height = child.Grow > 0 ? Math.Max(0, free * child.Grow / grow) : preferred.Y;
            child.PlaceFromTop(new(Padding.Left + Offset(child, room.X, width), y), new(width, height));
            y += height + Gap + between;
        }
    }
}
