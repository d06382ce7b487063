using System.Numerics;

namespace Velkor.Engine.Tweens;

/// <summary>Shakes a value with decreasing strength. It only adds offsets, so other changes to the value are kept.</summary>
sealed class Shake<TTarget> : Tween where TTarget : class
{
    readonly TTarget _target;
    readonly Action<TTarget, Vector2> _move;
    readonly Vector2[] _turns;
    Vector2 _offset;

    public Shake(TweenPlayer player, TTarget target, Action<TTarget, Vector2> move, Vector2 strength, double duration, int vibrato, float randomness)
        : base(player, target, duration)
    {
        _target = target;
        _move = move;
        _turns = Turns(player.Random, strength, Math.Max(2, (int)(vibrato * duration)), randomness);
        Ease(Tweens.Ease.Linear);
    }

    private protected override void Show(float progress)
    {
        var position = progress * (_turns.Length - 1);
        var turn = Math.Clamp((int)position, 0, _turns.Length - 2);
        MoveTo(Vector2.Lerp(_turns[turn], _turns[turn + 1], Tweens.Ease.OutQuad.At(position - turn)));
    }

    private protected override void Reset() => MoveTo(default);

    void MoveTo(Vector2 offset)
    {
        _move(_target, offset - _offset);
        _offset = offset;
    }

    // The path starts and ends at 0. Each turning point is on the opposite side, with a random deviation of up to "randomness" degrees.
    static Vector2[] Turns(Random random, Vector2 strength, int count, float randomness)
    {
        var turns = new Vector2[count + 1];
        var angle = Deviation();
        for (var i = 1; i < count; i++)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(angle));
            turns[i] = new Vector2(cos, sin) * strength * (1 - (i - 1f) / count);
            angle += 180 + Deviation();
        }

        return turns;

        float Deviation() => (random.NextSingle() * 2 - 1) * randomness;
    }
}
