namespace Velkor.Engine.Widgets;

/// <summary>
/// The scroll physics of one axis: follows the finger, scrolls on with inertia, stretches beyond its ends and springs back. With a
/// <see cref="SnapDistance"/>, it snaps to multiples of it.
/// </summary>
sealed class ScrollPhysics
{
    // Tuned to feel like scrolling on phones. Rates and speeds are per second.
    const float Friction = 2.2f;
    const float Spring = 14;
    const float SnapPull = 5;
    const float TargetPull = 12;
    const float MinApproachSpeed = 90;
    const float MinSpeed = 4;
    const float SpeedSmoothingSeconds = 0.04f;

    float _contentStart;
    float _fingerStart;
    float _lastPosition;
    float? _target;
    float _pull;

    public float Position { get; private set; }

    /// <summary>The smallest position is 0.</summary>
    public float MaxPosition { get; set; }

    /// <summary>Scrolls without limits.</summary>
    public bool IsEndless { get; set; }

    /// <summary>The larger the viewport, the further the content can be pulled beyond its ends.</summary>
    public float ViewportSize { get; set; } = 1;

    /// <summary>0 disables snapping.</summary>
    public float SnapDistance { get; set; }

    public float Speed { get; private set; }

    public bool IsHeld { get; private set; }

    public bool IsMoving => IsHeld || Speed != 0 || _target is not null || Overshoot != 0;

    float Overshoot => IsEndless ? 0 : Position - Math.Clamp(Position, 0, MaxPosition);

    public void Hold(float finger)
    {
        IsHeld = true;
        _fingerStart = finger;
        _contentStart = Unstretch(Position);
        _lastPosition = Position;
        Speed = 0;
        _target = null;
    }

    public void Drag(float finger) => Position = Stretch(_contentStart + _fingerStart - finger);

    public void Release()
    {
        if (!IsHeld) return;
        IsHeld = false;
        if (SnapDistance > 0) (_target, _pull) = (SnapPositionNear(Position + Speed / SnapPull), SnapPull);
        else if (Math.Abs(Speed) < MinSpeed * Friction) Speed = 0;
    }

    /// <summary>Jumps to a position and stops.</summary>
    public void Jump(float position)
    {
        Position = position;
        (Speed, _target) = (0, null);
    }

    /// <summary>Scrolls smoothly to a position.</summary>
    public void GoTo(float position)
    {
        if (IsHeld) return;
        Speed = 0;
        (_target, _pull) = (SnapDistance > 0 ? SnapPositionNear(position) : Clamp(position), TargetPull);
    }

    /// <summary>Scrolls by a distance, counted from the current target if it is still moving.</summary>
    public void ScrollBy(float distance) => GoTo((_target ?? Position) + distance);

    public void Stop()
    {
        Speed = 0;
        _target = null;
        if (SnapDistance > 0) GoTo(Position);
    }

    /// <summary>Moves the origin without interrupting the movement.</summary>
    public void Shift(float distance)
    {
        Position += distance;
        _contentStart += distance;
        _lastPosition += distance;
        _target += distance;
    }

    public void Advance(float seconds)
    {
        if (seconds <= 0) return;
        if (IsHeld) MeasureSpeed(seconds);
        else if (_target is { } target) Approach(target, seconds);
        else if (Overshoot != 0) SpringBack(seconds);
        else if (Speed != 0) Slide(seconds);
    }

    // Smooths the speed: a finger that stops before it lifts leaves no momentum.
    void MeasureSpeed(float seconds)
    {
        var speed = (Position - _lastPosition) / seconds;
        Speed += (speed - Speed) * (1 - MathF.Exp(-seconds / SpeedSmoothingSeconds));
        _lastPosition = Position;
    }

    void Approach(float target, float seconds)
    {
        var distance = target - Position;
        var step = Math.Max(Math.Abs(distance) * (1 - MathF.Exp(-_pull * seconds)), MinApproachSpeed * seconds);
        if (step < Math.Abs(distance))
        {
            Position += step * Math.Sign(distance);
            return;
        }

        Position = target;
        (Speed, _target) = (0, null);
    }

    // The exact solution for a critically damped spring.
    void SpringBack(float seconds)
    {
        var (overshoot, edge) = (Overshoot, Position - Overshoot);
        var (pull, decay) = (Speed + Spring * overshoot, MathF.Exp(-Spring * seconds));
        overshoot = (overshoot + pull * seconds) * decay;
        Speed = (Speed - Spring * pull * seconds) * decay;
        Position = edge + overshoot;
        if (Math.Abs(overshoot) < 0.5f && Math.Abs(Speed) < MinSpeed) Jump(edge);
    }

    void Slide(float seconds)
    {
        var decay = MathF.Exp(-Friction * seconds);
        Position += Speed / Friction * (1 - decay);
        Speed *= decay;
        if (Math.Abs(Speed) < MinSpeed) Speed = 0;
    }

    float Clamp(float position) => IsEndless ? position : Math.Clamp(position, 0, MaxPosition);

    float SnapPositionNear(float position) => Clamp(MathF.Round(position / SnapDistance) * SnapDistance);

    /// <summary>Rubber-band effect: beyond the ends, the content follows the finger less and less.</summary>
    float Stretch(float position)
    {
        var overshoot = position - Clamp(position);
        return position - overshoot + Math.Sign(overshoot) * ViewportSize * (1 - 1 / (Math.Abs(overshoot) * 0.55f / ViewportSize + 1));
    }

    float Unstretch(float position)
    {
        var overshoot = position - Clamp(position);
        var part = Math.Min(Math.Abs(overshoot) / ViewportSize, 0.95f);
        return position - overshoot + Math.Sign(overshoot) * ViewportSize * (1 / (1 - part) - 1) / 0.55f;
    }
}
