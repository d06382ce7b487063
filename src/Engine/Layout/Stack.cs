using System.Numerics;

namespace Velkor.Engine.Layout;

/// <summary>Places children on top of each other. Each keeps its anchors and is as large as its content.</summary>
public sealed class Stack : LayoutGroup
{
    protected override Vector2 MeasureChildren(float width)
    {
        var size = Vector2.Zero;
        foreach (var child in Placed) size = Vector2.Max(size, child.Measure(width));
        return size;
    }

    protected override void PlaceChildren(Vector2 room)
    {
        foreach (var child in Placed)
        {
            var stretch = child.AnchorMax - child.AnchorMin;
            var preferred = child.Measure(stretch.X > 0 ? child.Size.X : room.X);
            child.SizeDelta = new(
                stretch.X > 0 || !child.HasOwnWidth ? child.SizeDelta.X : preferred.X,
                stretch.Y > 0 || !child.HasOwnHeight ? child.SizeDelta.Y : preferred.Y);
        }
    }
}
