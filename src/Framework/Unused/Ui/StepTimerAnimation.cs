using Velkor.Engine;
using Velkor.Engine.Nodes;
using Velkor.Engine.Timing;
using Velkor.Engine.Tweens;

namespace Velkor.Framework.Unused.Ui;

/// <summary>Turns something in steps, as a clock turns its hand.</summary>
public sealed class StepTimerAnimation : Component, ICustomAnimation
{
    IDisposable? _animation;
    bool _isPlaying;

    public required Node AnimationObj { get; init; }

    /// <summary>When off, it stops after one full turn.</summary>
    public bool IsLoop { get; init; } = true;

    public bool IsPlayOnStart { get; init; } = true;

    public float StepAngle { get; init; } = 45;

    public required Ease Curve { get; init; }

    public required float StepDuration { get; init; }

    public required float StepDelay { get; init; }

    /// <summary>Always begins at angle 0.</summary>
    public void Play()
    {
        Stop();
        _animation = App.Clock.Run(Turn());
    }

    /// <summary>Leaves the object at its angle.</summary>
    public void Stop()
    {
        _animation?.Dispose();
        _animation = null;
    }

    protected override void OnStart()
    {
        if (IsPlayOnStart) Play();
    }

    protected override void OnDestroyed() => Stop();

    IEnumerator<Wait> Turn()
    {
        _isPlaying = true;
        var (timer, from, to) = (0f, 0f, StepAngle);
        while (_isPlaying)
        {
            timer += App.Clock.DeltaTime;
            if (timer < StepDuration)
            {
                AnimationObj.Rotation = from + (to - from) * Math.Clamp(Curve.At(timer / StepDuration), 0, 1);
                yield return Wait.Frame;
                continue;
            }

            from = to;
            if (Math.Abs(to) >= 360)
            {
                from = to = 0;
                _isPlaying = IsLoop;
            }

            to += StepAngle;
            timer = 0;
            AnimationObj.Rotation = from;
            yield return Wait.Seconds(StepDelay);
            yield return Wait.Frame;
        }

        _animation = null;
    }
}
