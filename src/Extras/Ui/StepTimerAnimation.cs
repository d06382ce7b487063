/*
 * Turns a node by StepAngle over StepDuration, waits for StepDelay, and repeats. OnUpdate counts
 * down the delay or advances the current step, and EndStep prepares the next one. The angle at
 * which the current step began is kept in _angle, and the rotation within the step is added to it
 * without changing it.
 */
using Velkor.Engine;
using Velkor.Engine.Nodes;
using Velkor.Engine.Tweens;

namespace Velkor.Extras.Ui;

/// <summary>Rotates a node in steps, like the hand of a clock.</summary>
public sealed class StepTimerAnimation : Component, ICustomAnimation
{
    bool _isPlaying;
    float _angle;
    float _stepTime;
    float _remainingDelay;

    public required Node AnimationObj { get; init; }

    /// <summary>If false, the animation stops after one full turn.</summary>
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
        _angle = _stepTime = _remainingDelay = 0;
    }

    /// <summary>Stops at the current angle.</summary>
    public void Stop() => _isPlaying = false;

    protected override void OnStart()
    {
        if (IsPlayOnStart) Play();
    }

    protected override void OnUpdate()
    {
        if (!_isPlaying) return;
        // The delay follows a step, so the first step after Play begins without one.
        if (_remainingDelay > 0)
        {
            _remainingDelay -= App.Clock.DeltaTime;
            return;
        }

        _stepTime += App.Clock.DeltaTime;
        // The clamp keeps a curve that overshoots from turning the node beyond the step's two end
        // angles.
        if (_stepTime < StepDuration) AnimationObj.Rotation = _angle + StepAngle * Math.Clamp(Curve.At(_stepTime / StepDuration), 0, 1);
        else EndStep();
    }

    void EndStep()
    {
        _angle += StepAngle;
        // With 45 degrees, the eighth step reaches 360 and the angle returns to 0. The absolute
        // value makes negative steps, which turn the other way, end their turn too.
        if (Math.Abs(_angle) >= 360)
        {
            _angle = 0;
            _isPlaying = IsLoop;
        }

        // Sets the exact end angle, since the last frame within the step usually falls short of
        // it.
        AnimationObj.Rotation = _angle;
        _stepTime = 0;
        _remainingDelay = StepDelay;
    }
}
