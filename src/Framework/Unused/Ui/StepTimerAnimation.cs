/*
 * Turns AnimationObj by StepAngle, rests for StepDelay and begins the next step. OnUpdate counts
 * the time and eases the angle within a step, while EndStep settles the angle and starts the rest.
 * Both work on the state that Play resets.
 */
using Velkor.Engine;
using Velkor.Engine.Nodes;
using Velkor.Engine.Tweens;

namespace Velkor.Framework.Unused.Ui;

/// <summary>Turns something in steps, as a clock turns its hand.</summary>
public sealed class StepTimerAnimation : Component, ICustomAnimation
{
    bool _isPlaying;
    /// <summary>
    /// The angle at which the current step began; it changes only when a step ends or Play resets
    /// it.
    /// </summary>
    float _angle;
    float _turned;
    float _rest;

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
        _isPlaying = true;
        _angle = _turned = _rest = 0;
    }

    /// <summary>Leaves the object at its angle.</summary>
    public void Stop() => _isPlaying = false;

    protected override void OnStart()
    {
        if (IsPlayOnStart) Play();
    }

    protected override void OnUpdate()
    {
        if (!_isPlaying) return;
        if (_rest > 0)
        {
            _rest -= App.Clock.DeltaTime;
            return;
        }

        _turned += App.Clock.DeltaTime;
        // A StepDuration of 0 goes straight to EndStep, so nothing is divided by it. The clamp
        // cuts off curves that overshoot.
        if (_turned < StepDuration) AnimationObj.Rotation = _angle + StepAngle * Math.Clamp(Curve.At(_turned / StepDuration), 0, 1);
        else EndStep();
    }

    void EndStep()
    {
        _angle += StepAngle;
        // With steps of 45, the eighth reaches 360 and becomes 0. The absolute value lets negative
        // steps complete a turn too.
        if (Math.Abs(_angle) >= 360)
        {
            _angle = 0;
            _isPlaying = IsLoop;
        }

        AnimationObj.Rotation = _angle;
        _turned = 0;
        _rest = StepDelay;
    }
}
