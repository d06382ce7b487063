using System.Numerics;
using Velkor.Engine.Drawing;
using Velkor.Engine.Logging;
using Velkor.Engine.Nodes;
using Velkor.Engine.Timing;

namespace Velkor.Engine.Tweens;

/// <summary>Makes tweens and moves them on, once per frame.</summary>
public sealed class TweenPlayer(Clock clock)
{
    readonly List<Tween> _tweens = [];
    double _time;
    double _unscaledTime;

    internal int Frame => clock.FrameCount;

    /// <summary>Always the same row of numbers, so that pictures and tests repeat.</summary>
    internal Random Random { get; } = new(0);

    public Motion To<TTarget>(
        TTarget target, Func<TTarget, float> get, Action<TTarget, float> set, float to, double duration)
        where TTarget : class => new Motion<TTarget, float>(this, target, get, set, to, duration);

    public Motion To<TTarget>(
        TTarget target, Func<TTarget, Vector2> get, Action<TTarget, Vector2> set, Vector2 to, double duration)
        where TTarget : class => new Motion<TTarget, Vector2>(this, target, get, set, to, duration);

    public Motion To<TTarget>(
        TTarget target, Func<TTarget, Color> get, Action<TTarget, Color> set, Color to, double duration)
        where TTarget : class => new Motion<TTarget, Color>(this, target, get, set, to, duration);

    /// <summary>Shakes by moving the target a little every frame; <paramref name="vibrato"/> is how often per second it turns.</summary>
    public Tween Shake<TTarget>(
        TTarget target, Action<TTarget, Vector2> move, Vector2 strength, double duration, int vibrato = 10, float randomness = 90)
        where TTarget : class => new Shake<TTarget>(this, target, move, strength, duration, vibrato, randomness);

    public Sequence Sequence(object target) => new(this, target);

    /// <summary>Stops the target's tweens where they are; nothing is completed.</summary>
    public void Kill(object target) => ForEach(target, tween => tween.Kill());

    /// <summary>Takes the target's tweens to their end, with all that waits for it, before this call returns.</summary>
    public void Complete(object target) => ForEach(target, tween => tween.Complete());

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

        foreach (var tween in _tweens) tween.IsListed = tween.IsPlaying;
        _tweens.RemoveAll(tween => !tween.IsListed);
    }

    internal void Add(Tween tween)
    {
        if (tween.IsListed) return;
        tween.IsListed = true;
        _tweens.Add(tween);
    }

    void ForEach(object target, Action<Tween> action)
    {
        var count = _tweens.Count;
        for (var i = 0; i < count; i++)
        {
            var tween = _tweens[i];
            if (tween.IsPlaying && tween.IsOf(target)) Guard.Run(() => action(tween));
        }
    }
}
