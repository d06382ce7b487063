namespace Velkor.Zentrix.Games.Match3.Rules;

/// <summary>
/// Generates the tiles that fall into the field: those of the layout first, then random ones by the chances of their column.
/// </summary>
sealed class TileGenerator
{
    /// <summary>The factor for the spawn chances of the goal's color.</summary>
    const double GoalFactor = 1.3;

    readonly Random _random;
    readonly Queue<Tile?>[] _planned;
    readonly List<(TileColor Color, double[] Chances)> _colors;

    public TileGenerator(Random random, TileColor goal, Layout? layout)
    {
        _random = random;
        _planned = [.. Enumerable.Range(0, TileField.Side).Select(x => new Queue<Tile?>(layout?.Column(x) ?? []))];
        var colors = Match3Content.Colors.ToArray();
        _random.Shuffle(colors);
        _colors = [.. colors.Zip(Match3Content.SpawnChances, (color, row) => (color, Weigh(row, color == goal ? GoalFactor : 1)))];
    }

    public Tile Next(int column) =>
        _planned[column].TryDequeue(out var planned) && planned is { } tile ? tile : new(Draw(column));

    static double[] Weigh(int[] row, double factor) => [.. row.Select(chance => chance * factor)];

    TileColor Draw(int column)
    {
        var draw = _random.NextDouble() * _colors.Sum(color => color.Chances[column]);
        foreach (var (color, chances) in _colors)
        {
            draw -= chances[column];
            if (draw < 0) return color;
        }

        return _colors[^1].Color;
    }
}
