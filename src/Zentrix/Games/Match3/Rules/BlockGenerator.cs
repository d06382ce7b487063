namespace Velkor.Zentrix.Games.Match3.Rules;

/// <summary>
/// Generates the blocks that fall into the field: those of the layout first, then random ones by the chances of their column.
/// </summary>
sealed class BlockGenerator
{
    /// <summary>The factor for the spawn chances of the goal's color.</summary>
    const double GoalFactor = 1.3;

    readonly Random _random;
    readonly Queue<Block?>[] _planned;
    readonly List<(BlockColor Color, double[] Chances)> _colors;

    public BlockGenerator(Random random, BlockColor goal, Layout? layout)
    {
        _random = random;
        _planned = [.. Enumerable.Range(0, BlocksField.Side).Select(x => new Queue<Block?>(layout?.Column(x) ?? []))];
        var colors = Match3Content.Colors.ToArray();
        _random.Shuffle(colors);
        _colors = [.. colors.Zip(Match3Content.DropChances, (color, row) => (color, Weigh(row, color == goal ? GoalFactor : 1)))];
    }

    public Block Next(int column) =>
        _planned[column].TryDequeue(out var planned) && planned is { } block ? block : new(Draw(column));

    static double[] Weigh(int[] row, double factor) => [.. row.Select(chance => chance * factor)];

    BlockColor Draw(int column)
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
