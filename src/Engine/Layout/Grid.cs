using System.Numerics;

namespace Velkor.Engine.Layout;

/// <summary>Places children in rows of equally wide cells; a row is as high as its highest child.</summary>
public sealed class Grid(int columns) : LayoutGroup
{
    protected override Vector2 MeasureChildren(float width)
    {
        var height = LayOutRows(width, place: false);
        return new(float.IsFinite(width) ? width : 0, height);
    }

    protected override void PlaceChildren(Vector2 room) => LayOutRows(room.X, place: true);

    float LayOutRows(float width, bool place)
    {
        var cell = (width - (columns - 1) * Gap) / columns;
        var (y, index, rowHeight) = (0f, 0, 0f);
        foreach (var child in Placed)
        {
            var column = index++ % columns;
            if (column == 0 && index > 1) y += rowHeight + Gap;
            if (column == 0) rowHeight = RowHeight(index - 1, cell);
            if (place) child.PlaceFromTop(new(Padding.Left + column * (cell + Gap), Padding.Top + y), new(cell, rowHeight));
        }

        return y + rowHeight;
    }

    float RowHeight(int first, float cell)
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
