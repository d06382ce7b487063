using Velkor.Zentrix.Games.Blocks.RemoteConfig;
using Velkor.Zentrix.Games.Common;

namespace Velkor.Zentrix.Games.Blocks.Rules;

/// <summary>
/// Generates the waves. If possible, each has a figure that can clear a line, or at least one that fits; the others are drawn by weight. No
/// shape or color repeats within a wave or in two waves in a row.
/// </summary>
public sealed class WaveGenerator(Field field, GameConfig config, BlocksSettings settings, Random random)
{
    readonly Queue<BlockConfig> _diamonds = new(config.BlockConfigs.Where(block => block.Type == BlockType.Diamond));
    List<FigureConfig> _figures = [];
    List<BlockConfig> _colors = [];
    HashSet<FigureConfig> _lastFigures = [];
    HashSet<BlockConfig> _lastColors = [];

    /// <summary>Returns the next wave; the first one has the number 0.</summary>
    public Wave Next(int number)
    {
        (_figures, _lastFigures) = ([.. config.FigureConfigs.Except(_lastFigures)], []);
        (_colors, _lastColors) = ([.. config.BlockConfigs.Where(block => block.Type == BlockType.Simple).Except(_lastColors)], []);

        var wave = new Wave();
        // On an empty field a bonus would have nothing to clear.
        if (!field.IsEmpty && IsDue(number, settings.WavesBeforeBonusSpawns)) wave.Bonuses[random.Next(Slots.Count)] = config.BonusConfigs.GetRandom(random).GetData();
        AddHelpfulFigure(wave, number);
        for (var slot = 0; slot < Slots.Count; slot++)
            if (wave.IsFree(slot)) wave.Figures[slot] = Take(DrawByWeight(_figures, figure => WeightOf(figure.FigureName, number)));
        if (IsDue(number, settings.WavesBeforeDiamondSpawns)) AddDiamond(wave);
        return wave;
    }

    /// <summary>
    /// Only the figure's row with the lowest wave number has an effect: its weight applies after that wave, or from the start if the number
    /// is 0. Until then, the weight is 0.
    /// </summary>
    public uint WeightOf(string figureName, int wave)
    {
        var first = settings.FiguresSpawnWeightData[figureName].MinBy(row => row.WaveNumber)!;
        return first.WaveNumber < wave || (wave == 0 && first.WaveNumber == 0) ? first.Weight : 0;
    }

    /// <summary>The first item may be drawn even with a weight of 0, since the random number starts at 0.</summary>
    public T DrawByWeight<T>(IReadOnlyList<T> items, Func<T, uint> weightOf)
    {
        var draw = random.NextInt64(items.Sum(item => weightOf(item)));
        var sum = 0L;
        foreach (var item in items)
        {
            sum += weightOf(item);
            if (sum >= draw) return item;
        }

        return items[0];
    }

    // With uint.MaxValue, it is never due.
    static bool IsDue(int wave, uint wavesBefore) => (wave + 1) % (wavesBefore + 1L) == 0;

    void AddHelpfulFigure(Wave wave, int number)
    {
        var turned = _figures.SelectMany(AllTurns).ToList();
        var helpful = turned.FindAll(field.CanCompleteLine);
        if (helpful.Count == 0) helpful = turned.FindAll(field.CanPlaceFigure);
        if (helpful.Count == 0) return;

        var slot = Enumerable.Range(0, Slots.Count).Where(wave.IsFree).ToList().GetRandom(random);
        var figure = DrawByWeight(helpful, figure => WeightOf(figure.Name, number));
        Use(_figures.First(config => config.Id == figure.Id));
        wave.Figures[slot] = Colored(figure);
    }

    static IEnumerable<FigureData> AllTurns(FigureConfig figure) =>
        Enumerable.Range(0, 4).Select(quarters => figure.GetData().Turned(quarters));

    FigureData Take(FigureConfig figure)
    {
        Use(figure);
        // At most two quarter turns; only a helpful figure can have three.
        return Colored(figure.GetData().Turned(random.Next(3)));
    }

    void Use(FigureConfig figure)
    {
        _figures.Remove(figure);
        _lastFigures.Add(figure);
    }

    FigureData Colored(FigureData figure)
    {
        var color = _colors.GetRandom(random);
        _colors.Remove(color);
        _lastColors.Add(color);
        figure.FillWith(color);
        return figure;
    }

    void AddDiamond(Wave wave)
    {
        var figure = wave.Figures.OfType<FigureData>().ToList().GetRandom(random);
        var diamond = _diamonds.Dequeue();
        _diamonds.Enqueue(diamond);
        var cell = figure.Cells.GetRandom(random);
        figure.BlocksData[cell.X, cell.Y]!.CopyFrom(diamond.GetData());
    }
}
