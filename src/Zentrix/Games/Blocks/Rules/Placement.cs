namespace Velkor.Zentrix.Games.Blocks.Rules;

public static class Placement
{
    /// <summary>Copies the figure's blocks into the field, and returns the points for them.</summary>
    public static uint Place(Field field, FigureData figure, Cell anchor)
    {
        var points = 0u;
        foreach (var cell in figure.Cells)
        {
            var block = figure.BlocksData[cell.X, cell.Y]!;
            field[anchor + cell].CopyFrom(block);
            points += block.PlacePoints;
        }

        return points;
    }
}
