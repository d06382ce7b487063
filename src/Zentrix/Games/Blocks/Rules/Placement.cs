namespace Velkor.Zentrix.Games.Blocks.Rules;

/// <summary>Lays figures onto the field.</summary>
public static class Placement
{
    /// <summary>The field takes the figure's blocks over; the result is the points for them.</summary>
    public static uint Place(Field field, FigureData figure, Cell anchor)
    {
        var points = 0u;
        foreach (var cell in figure.Cells)
        {
            var block = figure.BlocksData[cell.X, cell.Y]!;
            field[anchor + cell].Become(block);
            points += block.PlacePoints;
        }

        return points;
    }
}
