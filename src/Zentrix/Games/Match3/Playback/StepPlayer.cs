/*
 * Plays the steps of a move strictly in order, because each relies on the cells as the step before
 * left them. PlayAsync picks the animation by the type of step and leaves clearings to Clearing.
 * The grid of views is updated as soon as an animation starts, so the returned tasks only measure
 * time. A new game is filled with the same falling code as a move.
 */
using Velkor.Zentrix.Games.Match3.Playfield;
using Velkor.Zentrix.Games.Match3.Rules;
using Velkor.Zentrix.Settings;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Games.Match3.Playback;

/// <summary>Animates the steps of a move, one after the other.</summary>
sealed class StepPlayer(Match3Game game)
{
    const float SwapSeconds = 0.2f;
    const float RefusedSeconds = 0.3f;
    /// <summary>
    /// Applied per row of the target cell, so that upper tiles in a column start a little later
    /// than lower ones.
    /// </summary>
    const float ColumnDelay = 0.018f;

    readonly Clearing _clearing = new(game);

    FieldView Field => game.Scene.Field;

    public async Task PlayAsync(IReadOnlyList<Step> steps)
    {
        // Counts only clearings, so the first one gets 0 even after a swap. It starts again with
        // each call.
        var clears = 0;
        foreach (var step in steps)
            await game.WhileAlive(step switch
            {
                SwapStep swap => PlayAsync(swap),
                ClearStep clear => _clearing.PlayAsync(clear, clears++),
                FallStep fall => PlayAsync(fall.Moves),
                ShuffleStep shuffle => ShuffleAsync(shuffle.Moves),
                _ => throw new ArgumentOutOfRangeException(nameof(steps), step, null),
            });
    }

    /// <summary>Lets the tiles of a new game fall in from above, column after column.</summary>
    public Task FillAsync(TileField field) =>
        PlayAsync([.. TileField.Cells.Where(field.HasMovableTile).Select(cell => new TileMove(field[cell], cell with { Y = cell.Y + TileField.Side }, cell))], 0.05f);

    /// <summary>
    /// Both cells must hold a view.
    /// </summary>
    Task PlayAsync(SwapStep swap)
    {
        var (a, b) = (Field[swap.A]!, Field[swap.B]!);
        game.Scene.Effects.Trail(swap.A, swap.B);
        // A refused swap leaves the grid and the move counter alone, since both tiles return home.
        if (!swap.HasMatch)
        {
            App.Sounds.PlayOnce(Clips.SwapRefused);
            game.Haptics.Play(HapticType.Failure);
            a.GlideBack(FieldView.CenterOf(swap.A), FieldView.CenterOf(swap.B), RefusedSeconds);
            b.GlideBack(FieldView.CenterOf(swap.B), FieldView.CenterOf(swap.A), RefusedSeconds);
            return Delay(RefusedSeconds);
        }

        App.Sounds.PlayOnce(Clips.Swap);
        game.Scene.Moves.Show(swap.MovesLeft);
        (Field[swap.A], Field[swap.B]) = (b, a);
        a.Glide(FieldView.CenterOf(swap.B), SwapSeconds, isInFront: true);
        b.Glide(FieldView.CenterOf(swap.A), SwapSeconds, isInFront: false);
        return Delay(SwapSeconds);
    }

    Task PlayAsync(IReadOnlyList<TileMove> moves, float columnDelay = 0)
    {
        var longest = 0f;
        // Ordered from the lowest, so that each tile finds its new cell free.
        foreach (var (tile, from, to) in moves)
        {
            // A tile from above the field has no view yet, so one is created at its starting
            // point, out of sight.
            var view = TileField.Contains(from) ? Field.Take(from) : null;
            view ??= Field.Create(tile, FieldView.CenterOf(from));
            Field[to] = view;
            // With a column delay of 0.05, a tile bound for (3, 2) waits 2 * 0.018 + 3 * 0.05 =
            // 0.186 s.
            var delay = to.Y * ColumnDelay + to.X * columnDelay;
            view.Fall(FieldView.CenterOf(to), from.Y - to.Y, delay);
            longest = Math.Max(longest, delay + TileView.FallTime(from.Y - to.Y));
        }

        game.Scene.After(longest, () => App.Sounds.PlayOnce(Clips.BlockDrop, 0.35f));
        // The wait ends 0.1 s after the last landing, while that tile may still be settling, which
        // takes 0.24 s.
        return Delay(longest + 0.1f);
    }

    async Task ShuffleAsync(IReadOnlyList<TileMove> moves)
    {
        App.Sounds.PlayOnce(Clips.BoosterMixer);
        foreach (var move in moves) Field[move.From]?.Gather(0.35f);
        await game.WhileAlive(Delay(0.4f));
        // All views are taken before any is placed, and ToList forces this. Taken lazily, two
        // tiles that trade places would go wrong: the first would overwrite the second before it
        // was picked up.
        var views = moves.Select(move => Field.Take(move.From)).ToList();
        foreach (var (view, move) in views.Zip(moves))
        {
            Field[move.To] = view;
            view?.Scatter(FieldView.CenterOf(move.To), 0.4f);
        }

        await game.WhileAlive(Delay(0.45f));
    }

    static Task Delay(float seconds) => App.Clock.Game.Delay(seconds);
}
