namespace Velkor.Zentrix.Games.Match3.Rules;

/// <summary>The blocks that come into the field: those of the layout first, then by the chances of their column.</summary>
sealed class Supply
{
    /// <summary>How much likelier the goal's colour is.</summary>
    const double GoalFactor = 1.3;

    readonly Random _random;
    readonly Queue<Block?>[] _planned;
    readonly BlockColor[] _colors = [.. Match3Content.Colors];
    readonly double[] _factors;

    public Supply(Random random, BlockColor goal, Layout? layout)
    {
        _random = random;
        _random.Shuffle(_colors);
        _factors = [.. _colors.Select(color => color == goal ? GoalFactor : 1)];
        _planned = [.. Enumerable.Range(0, BlocksField.Side).Select(x => new Queue<Block?>(layout?.Column(x) ?? []))];
    }

    public Block Next(int column) =>
        _planned[column].TryDequeue(out var planned) && planned is { } block ? block : new(Draw(column));

    BlockColor Draw(int column)
    {
        var rest = _random.NextDouble() * _factors.Select((_, i) => Chance(i, column)).Sum();
        var drawn = 0;
        while (drawn < _colors.Length - 1 && (rest -= Chance(drawn, column)) >= 0) drawn++;
        return _colors[drawn];
    }

    double Chance(int color, int column) => Match3Content.DropChances[color][column] * _factors[color];
}
