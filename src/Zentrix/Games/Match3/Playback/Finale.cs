/*
 * Schedules the whole celebration at once and then waits until it is over. LightUp follows the
 * order of Spiral, one cell after the other, while the remaining moves are counted down in
 * parallel and each turned into points. Points are reported to the game only through the callbacks
 * given to ShowPoints.
 */
using System.Numerics;
using Velkor.Engine.Tweens;
using Velkor.Engine.World;
using Velkor.Zentrix.Games.Match3.Rules;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Games.Match3.Playback;

/// <summary>
/// Celebrates a victory: the field lights up from its middle, and the points for the victory and the remaining moves fly to the score.
/// </summary>
sealed class Finale(Match3Game game)
{
    const float TileSeconds = 0.05f;
    const float MoveSeconds = 0.3f;

    public async Task PlayAsync(int movesLeft)
    {
        var scene = game.Scene;
        App.Sounds.PlayOnce(Clips.GoalReached);
        App.Sounds.PlayOnce(Clips.GameWon);
        ThrowConfetti();
        scene.ShowPoints(Puzzle.WinPoints, scene.Goal.Target, isLarge: true, () => game.ReportPoints(Puzzle.WinPoints));
        foreach (var (i, cell) in Spiral().Index()) scene.After(i * TileSeconds, () => LightUp(cell));
        for (var i = 0; i < movesLeft; i++)
        {
            // Time runs forward while the moves count down: with 3 left, moves 2, 1 and 0 follow
            // at 0.4, 0.7 and 1.0 s. With none left, the loop is skipped.
            var move = movesLeft - 1 - i;
            scene.After(0.4f + i * MoveSeconds, () =>
            {
                // The points alternate between above and below the lights, so that two are readable at once.
                var position = scene.Moves.PositionOf(move) + new Vector2(0, move % 2 == 0 ? 110 : -80);
                scene.ShowPoints(Puzzle.MovePoints, position, isLarge: false, () => game.ReportPoints(Puzzle.MovePoints));
                scene.Moves.Show(move, isWarning: false);
            });
        }

        // Waits for the slower of the two sequences. The second value leaves 1.3 s after the last
        // move's points appear.
        await game.WhileAlive(App.Clock.Game.Delay(Math.Max(TileField.Cells.Count * TileSeconds, 1.4f + movesLeft * MoveSeconds)));
    }

    /// <summary>
    /// An empty cell is skipped, but its time slot passes all the same. Only the view turns into
    /// the goal's color; the puzzle's field keeps its tiles.
    /// </summary>
    void LightUp(Cell cell)
    {
        if (game.Scene.Field[cell] is not { } view) return;
        view.Tile = new(game.Puzzle.Goal);
        view.ScaleTo(1, Pace.Slow).From(1.3f).Ease(Ease.OutBack);
        game.Scene.Effects.Flash(cell, Match3Art.LightOf(game.Puzzle.Goal), 2);
        game.Scene.Effects.Break(cell, game.Puzzle.Goal, 4);
    }

    void ThrowConfetti()
    {
        // The number is both the horizontal anchor and the delay in seconds, so the bursts go off
        // from left to right, whatever their order here.
        foreach (var x in (ReadOnlySpan<float>)[0.2f, 0.8f, 0.5f])
        {
            var confetti = new Node("Confetti") { AnchorMin = new(x, 0.4f), AnchorMax = new(x, 0.4f) };
            confetti.Add(new Particles { AutoPlay = true, Style = ParticleStyles.Confetti(150, Palette.GoldLight, Palette.Teal, Palette.Coral, Palette.Violet, Palette.White) });
            game.Scene.After(x, () => confetti.SetParent(game.Overlay));
        }
    }

    /// <summary>All cells, from the middle outward.</summary>
    static IEnumerable<Cell> Spiral()
    {
        // The runs have the lengths 1, 1, 2, 2, 3, 3 and so on, and the first step outside the
        // field ends the walk. This covers all cells only if the side is odd: on a 3 by 3 field it
        // starts at (1, 1) and leaves after (0, 0).
        var cell = new Cell(TileField.Side / 2, TileField.Side / 2);
        var direction = Cell.Left;
        var length = 1;
        yield return cell;
        while (true)
        {
            for (var side = 0; side < 2; side++)
            {
                for (var i = 0; i < length; i++)
                {
                    cell += direction;
                    if (!TileField.Contains(cell)) yield break;
                    yield return cell;
                }

                // A clockwise quarter turn: left, up, right, down.
                direction = new(direction.Y, -direction.X);
            }

            length++;
        }
    }
}
