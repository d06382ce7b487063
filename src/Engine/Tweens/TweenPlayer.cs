using System.Numerics;
using Velkor.Engine.Logging;
using Velkor.Engine.Timing;

namespace Velkor.Engine.Tweens;

/// <summary>Creates tweens, and advances them once per frame.</summary>
public sealed class TweenPlayer(Clock clock)
{
    // The longest chain of tweens, each started by the end of the previous one, that Complete follows. An endless chain would never finish.
    const int MaxChainLength = 100;

    readonly List<Tween> _tweens = [];
    double _time;
    double _unscaledTime;

    internal int Frame => clock.FrameCount;

    internal bool IsDecorationFrame => clock.IsDecorationFrame;

    internal bool IsDecorationPaused => clock.IsIdle;

    /// <summary>Has a fixed seed, so that screenshots and tests are reproducible.</summary>
    internal Random Random { get; } = new(0);

    public Motion To<TTarget>(
        TTarget target, Func<TTarget, float> get, Action<TTarget, float> set, float to, double duration)
        where TTarget : class => new Motion<TTarget, float>(this, target, get, set, to, duration);

    public Motion To<TTarget>(
        TTarget target, Func<TTarget, Vector2> get, Action<TTarget, Vector2> set, Vector2 to, double duration)
        where TTarget : class => new Motion<TTarget, Vector2>(this, target, get, set, to, duration);

    /// <summary>Shakes the target by moving it a little every frame; <paramref name="vibrato"/> is how often per second it turns.</summary>
    public Tween Shake<TTarget>(
        TTarget target, Action<TTarget, Vector2> move, Vector2 strength, double duration, int vibrato = 10, float randomness = 90)
        where TTarget : class => new Shake<TTarget>(this, target, move, strength, duration, vibrato, randomness);

    public Sequence Sequence(object target) => new(this, target);

    /// <summary>Stops the target's tweens at their current values, without any callbacks.</summary>
    public void Kill(object target)
    {
        foreach (var tween in FindPlaying(target)) Guard.Run(tween.Kill);
    }

    /// <summary>Completes the target's tweens at once, including their callbacks and the tweens that these start.</summary>
    public void Complete(object target)
    {
        for (var link = 0; link < MaxChainLength; link++)
        {
            var tweens = FindPlaying(target);
            if (tweens.Length == 0) return;
            foreach (var tween in tweens)
                if (tween.IsPlaying) Guard.Run(tween.Complete);
        }
    }

    public void Update()
    {
        var (step, unscaledStep) = (clock.Time - _time, clock.UnscaledTime - _unscaledTime);
        (_time, _unscaledTime) = (clock.Time, clock.UnscaledTime);

        var count = _tweens.Count;
        for (var i = 0; i < count; i++)
        {
            var tween = _tweens[i];
            if (!tween.IsPlaying) continue;
            try
            {
                tween.Advance(tween.FirstFrame == Frame ? 0 : tween.IsUnscaled ? unscaledStep : step);
            }
            catch (Exception error)
            {
                Log.Exception(error);
                Guard.Run(tween.Kill);
            }
        }

        _tweens.RemoveAll(tween => !tween.IsPlaying);
    }

    internal void Add(Tween tween) => _tweens.Add(tween);

    Tween[] FindPlaying(object target) => [.. _tweens.Where(tween => tween.IsPlaying && tween.IsOf(target))];
}
