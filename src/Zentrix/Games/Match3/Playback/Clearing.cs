/*
 * Turns one clear step into a timeline: PlayAsync takes the times from BlastTimes, schedules the
 * callbacks up front, and then waits until the last tile is done. For each blast, Begin runs at
 * its start, GoOff after the windup unless it is a match, and Clear once per tile when the blast
 * reaches it. Clear empties the cell at once but keeps the view until its animation has finished;
 * Create then puts a special tile into the field. The cells of the field are the shared state, so
 * Clear has to run before Create or a later fall uses the same cell.
 */
using System.Numerics;
using Velkor.Engine.Drawing;
using Velkor.Zentrix.Games.Match3.Effects;
using Velkor.Zentrix.Games.Match3.Playfield;
using Velkor.Zentrix.Games.Match3.Rules;
using Velkor.Zentrix.Settings;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Games.Match3.Playback;

/// <summary>Animates the removal of tiles: each at its own time, with the effects of the blast that removes it.</summary>
sealed class Clearing(Match3Game game)
{
    /// <summary>
    /// Both the length of the merge animation and the delay before Create, so that the special tile
    /// appears just as the others vanish into it.
    /// </summary>
    const float MergeSeconds = 0.24f;

    /// <summary>The tiles above begin to fall shortly before the last cleared ones have faded out.</summary>
    const float FallDelay = 0.16f;

    /// <summary>
    /// In the middle column, one row below the top.
    /// </summary>
    static readonly Cell MagnetCell = new(TileField.Side / 2, TileField.Side - 2);

    readonly FieldEffects _effects = game.Scene.Effects;
    readonly BoosterAnimations _boosterAnimations = new(game.Scene.Field);

    FieldView Field => game.Scene.Field;

    /// <param name="clears">The number of clearings before it in this move: later ones sound higher and shine brighter.</param>
    public async Task PlayAsync(ClearStep step, int clears)
    {
        // The latest end of any tile, since a blast listed earlier can finish later. An
        // untriggered bomb reaches a cell at distance 2 after 0.16 + 2 * 0.045 = 0.25 s, which
        // makes the step last at least 0.41 s.
        var end = 0f;
        foreach (var blast in step.Blasts)
        {
            game.Scene.After(BlastTimes.StartOf(blast), () => Begin(blast, clears));
            if (blast.Cause != BlastCause.Match) game.Scene.After(BlastTimes.StartOf(blast) + BlastTimes.WindupOf(blast), () => GoOff(blast));
            foreach (var placed in blast.Tiles)
            {
                var time = BlastTimes.TimeOf(blast, placed.Cell);
                game.Scene.After(time, () => Clear(blast, placed, clears));
                end = Math.Max(end, time + (IsMerging(blast) ? MergeSeconds : 0) + FallDelay);
            }

            if (blast.Created is { } special) game.Scene.After(MergeSeconds, () => Create(special, step.MovesLeft));
        }

        // Only one message, since several would overlap.
        if (step.HasExtraMove && step.Blasts.First(blast => blast.Created is not null).Created is { } first)
            game.Scene.After(MergeSeconds, () => game.Scene.ShowExtraMove(first.Cell));
        await game.WhileAlive(App.Clock.Game.Delay(end));
    }

    /// <summary>Returns whether the tiles move to one point before they disappear.</summary>
    static bool IsMerging(Blast blast) => blast.Created is not null || blast.Cause == BlastCause.Magnet;

    void Begin(Blast blast, int clears)
    {
        var windup = BlastTimes.WindupOf(blast);
        switch (blast.Cause)
        {
            // Match and hammer return early, so their center does not swell. Rockets and bombs
            // have no case here: they swell silently until GoOff.
            case BlastCause.Match:
                // Later clearings climb through the clips, and stay on the last one when the list
                // runs out.
                App.Sounds.PlayOnce(Clips.Match[Math.Min(clears, Clips.Match.Count - 1)]);
                game.Haptics.Play(HapticType.Success);
                if (blast.Created is { } special) _effects.HighlightMatch(blast.Tiles.Select(placed => placed.Cell), special.Tile.Color, MergeSeconds);
                return;
            case BlastCause.Hammer:
                App.Sounds.PlayOnce(Clips.BoosterHammer);
                _boosterAnimations.Strike(blast.Center, windup);
                return;
            case BlastCause.Magnet:
                App.Sounds.PlayOnce(Clips.BoosterMagnet);
                _boosterAnimations.Pull(MagnetCell, windup, 0.9f);
                break;
            case BlastCause.Lightning:
                App.Sounds.PlayOnce(Clips.SpecialLightningCharge);
                break;
        }

        Field[blast.Center]?.Swell(windup);
        // Subtracting the start leaves the time from now until the tile is removed: for lightning
        // and a cell of order 4, 0.45 + 0.05 + 4 * 0.035 = 0.64 s.
        if (blast.Cause is BlastCause.Magnet or BlastCause.Lightning)
            foreach (var placed in blast.Tiles) Field[placed.Cell]?.Tremble(BlastTimes.TimeOf(blast, placed.Cell) - BlastTimes.StartOf(blast));
    }

    /// <summary>
    /// Runs at the end of the windup. Colors come from the blast's own tiles, not from the views,
    /// which may already have left the field; a bomb or lightning therefore needs at least one
    /// tile.
    /// </summary>
    void GoOff(Blast blast)
    {
        game.Haptics.Play(HapticType.SoftImpact);
        _effects.Flash(blast.Center, Palette.White, 3);
        switch (blast.Cause)
        {
            case BlastCause.HorizontalRocket or BlastCause.VerticalRocket:
                App.Sounds.PlayOnce(Clips.SpecialRocket);
                // The same speed that TimeOf uses, so that the rockets pass each cell as its tile
                // disappears.
                _effects.Rockets(blast.Center, blast.Cause == BlastCause.HorizontalRocket, BlastTimes.RocketCellsPerSecond);
                _effects.Shake(10, 0.22f);
                break;
            case BlastCause.Bomb:
                App.Sounds.PlayOnce(Clips.SpecialBomb);
                _effects.Flash(blast.Center, Match3Art.LightOf(blast.Tiles[0].Tile.Color), 6.5f, 0.4f);
                _effects.Wave(blast.Center, Palette.GoldLight, 6.4f);
                _effects.Spark(blast.Center, 26);
                _effects.Shake(20, 0.35f);
                break;
            // No sound here, because Clear plays one for each bolt.
            case BlastCause.Lightning:
                _effects.Wave(blast.Center, Match3Art.LightOf(blast.Tiles[0].Tile.Color), 3);
                _effects.Shake(9, 0.6f);
                break;
            case BlastCause.Hammer:
                _effects.Wave(blast.Center, Palette.White, 3);
                _effects.Spark(blast.Center, 20);
                _effects.Shake(16);
                break;
        }
    }

    void Clear(Blast blast, PlacedTile placed, int clears)
    {
        var (cell, tile) = placed;
        // Taking the view frees the cell immediately. If the cell is already empty, nothing
        // happens, so a tile that two blasts reach is scored only once.
        if (Field.Take(cell) is not { } view) return;
        if (blast.Created is { } special)
        {
            game.ScoreTile(placed, cell);
            view.Merge(FieldView.CenterOf(special.Cell), MergeSeconds, () => Field.Discard(view));
            return;
        }

        if (blast.Cause == BlastCause.Magnet)
        {
            // The tiles gather 0.6 of a cell (78 units) below the center of the magnet's cell, and
            // score on arrival instead of at the start.
            view.Merge(FieldView.CenterOf(MagnetCell) - new Vector2(0, FieldView.CellSize * 0.6f), MergeSeconds, () =>
            {
                Field.Discard(view);
                game.ScoreTile(placed, MagnetCell);
            });
            return;
        }

        game.ScoreTile(placed, cell);
        if (blast.Cause == BlastCause.Lightning && cell != blast.Center)
        {
            App.Sounds.PlayOnce(Clips.SpecialLightning);
            _effects.Bolt(blast.Center, cell, Match3Art.LightOf(tile.Color));
        }

        // Grows up to the sixth clearing of a move. The flash begins with the second one, at 20%
        // gold and 1.9, and ends at full gold and 2.7.
        var strength = Math.Min(clears, 5);
        _effects.Break(cell, tile.Color, 7 + 2 * strength);
        if (clears > 0) _effects.Flash(cell, Color.Lerp(Match3Art.LightOf(tile.Color), Palette.GoldLight, strength / 5f), 1.7f + 0.2f * strength);
        view.Pop(() => Field.Discard(view));
    }

    /// <summary>
    /// Put overwrites the cell without returning an earlier view to the pool, so the cell must have
    /// been cleared by now.
    /// </summary>
    void Create(PlacedTile special, int movesLeft)
    {
        App.Sounds.PlayOnce(Clips.SpecialMade);
        Field.Put(special.Tile, special.Cell).Appear();
        _effects.Wave(special.Cell, Palette.White, 3.2f);
        _effects.Spark(special.Cell, 14);
        game.Scene.Moves.Show(movesLeft);
    }
}
