/*
 * Plays the rules of Blocks in simulated time, with a seeded Random for the waves, the mistakes
 * and the targets of bonuses, so a seed can be replayed. The constructor prepares the field and
 * spawns the first wave. Play then calls Drop once per interval, and clears the field first when
 * nothing fits. Drop uses a bonus if it can take one and places a figure otherwise, and spawns the
 * next wave once the slots are empty. The field, slots, wave and combo are shared by these steps,
 * and the asserts between them compare the field with the expected count of blocks.
 */
using Velkor.Zentrix.Games.Blocks;
using Velkor.Zentrix.Games.Blocks.RemoteConfig;
using Velkor.Zentrix.Games.Blocks.Rules;

namespace Zentrix.Tests.Games.Blocks;

/// <summary>Plays without graphics: the best moves, except for some random mistakes. Checks the field after each drop.</summary>
sealed class SimulatedGame
{
    readonly GameConfig _config = BlocksContent.Config;
    readonly Field _field = new();
    readonly Slots _slots = new();
    readonly WaveGenerator _waveGenerator;
    readonly Combo _combo;
    readonly Random _random;
    readonly double _mistakeRate;
    readonly double _clearingSeconds;
    Wave _wave;

    public SimulatedGame(BlocksSettings settings, int seed, double mistakeRate)
    {
        (_random, _mistakeRate, _clearingSeconds) = (new Random(seed), mistakeRate, settings.FieldClearDuration);
        _field.Init(_config.BlockConfigs);
        _waveGenerator = new WaveGenerator(_field, _config, settings, _random);
        _combo = new Combo(settings.ComboModeActivationSeries, settings.ComboModeShutdownSeries, settings.ComboMultiplier);
        _wave = Spawn();
    }

    public uint Score { get; private set; }

    public int WaveNumber { get; private set; }

    public bool IsStuck => _slots.AreStuck(_field);

    int FilledCells => _field.BlocksData.Cast<BlockData>().Count(block => block.Type != BlockType.Empty);

    /// <summary>Plays a whole game, and returns its score.</summary>
    public uint Play(double seconds, double secondsPerDrop)
    {
        // Clearing a stuck field costs time as well, so a game with many mistakes gets fewer
        // drops.
        for (var time = secondsPerDrop; time < seconds; time += secondsPerDrop)
        {
            if (IsStuck)
            {
                ClearField();
                time += _clearingSeconds;
            }

            Drop();
        }

        return Score;
    }

    public void Drop()
    {
        // Take works as the filter and also empties the slot. The search stops at the first bonus
        // that it accepts, so one drop uses up at most one.
        if (_wave.Bonuses.OfType<BonusData>().FirstOrDefault(_slots.Take) is { } bonus) Use(bonus);
        else Place();
        // Full lines must be gone before the next drop, because Place counts on a field without
        // them.
        Assert.Equal(0, _field.CountFullLines());
        Assert.Equal(0u, Score % 10);
        if (!_slots.AreEmpty) return;
        WaveNumber++;
        _wave = Spawn();
    }

    public void ClearField()
    {
        _combo.Reset();
        foreach (var block in _field.BlocksData) _field.Clear(block.Cell);
        Assert.False(IsStuck);
    }

    void Use(BonusData bonus)
    {
        var taken = FilledCells;
        var (points, blocks) = BonusStrike.Hit(_field, bonus, new(_random.Next(Field.Side), _random.Next(Field.Side)));
        // The strike can also report cells that were empty, and only the others reduce the count.
        Assert.Equal(taken - blocks.Count(block => block.Type != BlockType.Empty), FilledCells);
        Reward(points);
    }

    void Place()
    {
        var figures = _wave.Figures.OfType<FigureData>().ToList();
        // Both branches throw if there is no move, so the field must not be stuck here.
        var (figure, anchor) = _random.NextDouble() < _mistakeRate
            ? _random.GetItems(Strategy.MovesOn(_field, figures).ToArray(), 1)[0]
            : Strategy.Best(_field, figures);
        var expected = FilledCells + figure.Cells.Length;
        Assert.True(_slots.Take(figure));
        // The wave forgets the figure, or later drops would consider it again. The slot was
        // emptied by Take.
        _wave.Figures[Array.IndexOf(_wave.Figures, figure)] = null;
        Score += Placement.Place(_field, figure, anchor);
        Assert.Equal(expected, FilledCells);

        var cleared = LineClearing.Clear(_field, _config);
        // A cell where two cleared lines cross is listed twice. A row and a column give 2 * Side
        // blocks but free 2 * Side - 1 cells, so the next check counts distinct cells.
        Assert.Equal(cleared.Count * Field.Side, cleared.Blocks.Count);
        Assert.Equal(expected - cleared.Blocks.DistinctBy(block => block.Cell).Count(), FilledCells);
        Reward(cleared.Points);
    }

    void Reward(uint points)
    {
        // A drop that earns no points counts as a failure for the combo. Otherwise the multiplier
        // is applied before Succeed, so a success that switches the combo on is still paid at the
        // plain rate.
        if (points == 0) _combo.Fail();
        else
        {
            Score += _combo.IsActive ? (uint)(points * _combo.Multiplier) : points;
            _combo.Succeed();
        }
    }

    Wave Spawn()
    {
        var wave = _waveGenerator.Next(WaveNumber);
        for (var slot = 0; slot < Slots.Count; slot++)
        {
            // Compares two null checks, which differ only if exactly one of the figure and the
            // bonus is there.
            Assert.True(wave.Figures[slot] is null != wave.Bonuses[slot] is null, "A slot holds one thing");
            if (wave.Figures[slot] is { } figure) _slots.Put(figure, slot);
            if (wave.Bonuses[slot] is { } bonus) _slots.Put(bonus, slot);
        }

        return wave;
    }
}
