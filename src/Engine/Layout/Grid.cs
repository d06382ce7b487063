using System.Numerics;

namespace Velkor.Engine.Layout;

/// <summary>Places children in rows of equally wide cells; a row is as high as its highest child.</summary>
public sealed class Grid(int columns) : LayoutGroup
{
    protected override Vector2 MeasureChildren(float width)
    {
        var height = Walk(width, place: false);
        return new(float.IsFinite(width) ? width : 0, height);
    }

    protected override void PlaceChildren(Vector2 room) => Walk(room.X, place: true);

    float Walk(float width, bool place)
    {
        var cell = (width - (columns - 1) * Gap) / columns;
        var (y, index, row) = (0f, 0, 0f);
        foreach (var child in Placed)
        {
            var column = index++ % columns;
            if (column == 0 && index > 1) y += row + Gap;
            if (column == 0) row = HighestFrom(index - 1, cell);
            if (place) child.PlaceFromTop(new(Padding.Left + column * (cell + Gap), Padding.Top + y), new(cell, row));
        }

        return y + row;
    }

    float HighestFrom(int first, float cell)
    {
        var (highest, index) = (0f, 0);
        foreach (var child in Placed)
        {
            if (index >= first && index < first + columns) highest = Math.Max(highest, child.Measure(cell).Y);
            index++;
        }

        return highest;
    }
}
