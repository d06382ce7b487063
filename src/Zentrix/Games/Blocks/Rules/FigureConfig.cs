namespace Velkor.Zentrix.Games.Blocks.Rules;

public sealed class FigureConfig
{
    public required string FigureName { get; init; }

    public required int Id { get; init; }

    public required int Width { get; init; }

    public required int Height { get; init; }

    /// <summary>The cells, column by column from the left, each column from the bottom; 1 marks a filled cell.</summary>
    public required int[] Mask { get; init; }

    public FigureData GetData()
    {
        var mask = new bool[Width, Height];
        for (var x = 0; x < Width; x++)
            for (var y = 0; y < Height; y++)
                mask[x, y] = Mask[x * Height + y] == 1;
        return new FigureData(FigureName, Id, mask);
    }
}
