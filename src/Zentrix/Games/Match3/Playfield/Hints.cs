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

    readonly List<BlockView> _blocks = [];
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
        foreach (var block in _blocks.Where(block => block.Node.Active)) block.PlaceAt(game.Scene.Field.HomeOf(block));
        _blocks.Clear();
    }

    protected override void OnDispose() => _timer?.Dispose();

    void ShowBooster()
    {
        _booster = game.Puzzle.Boosters.FirstOrDefault(booster => booster.IsReady) is { } ready ? game.Scene.Boosters[ready.Type] : null;
        _booster?.Pulse();
    }

    void ShowSwap()
    {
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

    void Lean(BlockView? block, Vector2 delta)
    {
        if (block is null) return;
        _blocks.Add(block);
        block.MoveBy(delta * Distance, HalfSeconds).Ease(Ease.InOutCubic).BackAndForth();
        block.ScaleTo(1.1f, HalfSeconds).Ease(Ease.InOutCubic).BackAndForth();
    }
}
