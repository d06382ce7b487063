/*
 * Restart is the entry point: it clears the previous hint, then either sets a timer for ShowSwap
 * or calls ShowBooster. ShowSwap makes two tiles lean toward each other until Stop puts them back,
 * so the leaning views and the pulsing booster are remembered here.
 */
using System.Numerics;
using Velkor.Engine.Tweens;
using Velkor.Zentrix.Games.Common;
using Velkor.Zentrix.Games.Match3.Panels;

namespace Velkor.Zentrix.Games.Match3.Playfield;

/// <summary>Suggests a swap after a while without input, or a booster if no swap is possible.</summary>
sealed class Hints(Match3Game game) : BaseDisposable
{
    const double HintDelaySeconds = 5;
    const float HalfSeconds = 0.8f;
    const float Distance = 0.22f;

    readonly List<TileView> _tiles = [];
    IDisposable? _timer;
    BoosterButton? _booster;

    /// <summary>Restarts the hint timer. If no swap is possible, a booster is suggested at once.</summary>
    public void Restart()
    {
        Stop();
        if (game.Puzzle.Field.PossibleSwaps().Any()) _timer = App.Clock.Game.After(HintDelaySeconds, ShowSwap);
        else ShowBooster();
    }

    public void Stop()
    {
        _timer?.Dispose();
        _timer = null;
        _booster?.StopPulse();
        _booster = null;
        // PlaceAt ends the endless leaning and resets the scale. HomeOf throws if no cell holds
        // the view, so Stop has to run before a leaning tile is taken from its cell.
        foreach (var tile in _tiles.Where(tile => tile.Node.Active)) tile.PlaceAt(game.Scene.Field.HomeOf(tile));
        _tiles.Clear();
    }

    protected override void OnDispose() => _timer?.Dispose();

    void ShowBooster()
    {
        // If no booster is ready, nothing is shown.
        _booster = game.Puzzle.Boosters.FirstOrDefault(booster => booster.IsReady) is { } ready ? game.Scene.Boosters[ready.Type] : null;
        _booster?.Pulse();
    }

    void ShowSwap()
    {
        // A finger on a tile postpones the hint by another full delay.
        if (game.IsTouched)
        {
            Restart();
            return;
        }

        var (a, b) = game.Puzzle.Field.PossibleSwaps().ToList().GetRandom();
        var (from, to) = (FieldView.CenterOf(a), FieldView.CenterOf(b));
        Lean(game.Scene.Field[a], to - from);
        Lean(game.Scene.Field[b], from - to);
    }

    void Lean(TileView? tile, Vector2 delta)
    {
        if (tile is null) return;
        _tiles.Add(tile);
        tile.MoveBy(delta * Distance, HalfSeconds).Ease(Ease.InOutCubic).BackAndForth();
        tile.ScaleTo(1.1f, HalfSeconds).Ease(Ease.InOutCubic).BackAndForth();
    }
}
