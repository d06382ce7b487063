namespace Velkor.Engine.Widgets;

/// <summary>
/// Scroll physics for one axis: follows the finger, scrolls on with inertia, stretches beyond its ends and springs back. With a
/// <see cref="Step"/> it snaps to multiples of it.
/// </summary>
sealed class ScrollPhysics
{
    // Per second. Tuned to feel like scrolling on phones.
    const float Friction = 2.2f;
    const float Spring = 14;
    const float RollPull = 5;
    const float GoalPull = 12;
    const float SlowestApproach = 90;
    const float Rest = 4;
    const float SpeedMemory = 0.04f;

    float _heldFrom;
    float _heldAt;
    float _lastPosition;
    float? _goal;
    float _pull;

    public float Position { get; private set; }

    /// <summary>The largest position; the smallest is 0.</summary>
    public float Length { get; set; }

    /// <summary>Scrolls without limits.</summary>
    public bool IsEndless { get; set; }

    /// <summary>The size of the viewport. The larger it is, the further the content can be pulled beyond its ends.</summary>
    public float Window { get; set; } = 1;

    /// <summary>The snap distance; 0 disables snapping.</summary>
    public float Step { get; set; }

    public float Speed { get; private set; }

    public bool IsHeld { get; private set; }

    public bool IsMoving => IsHeld || Speed != 0 || _goal is not null || Over != 0;

    float Over => IsEndless ? 0 : Position - Math.Clamp(Position, 0, Length);

    public void Hold(float at)
    {
        IsHeld = true;
        _heldAt = at;
        _heldFrom = Unstretch(Position);
        _lastPosition = Position;
        Speed = 0;
        _goal = null;
    }

    public void Drag(float at) => Position = Stretch(_heldFrom + _heldAt - at);

    public void Release()
    {
        if (!IsHeld) return;
        IsHeld = false;
        if (Step > 0) (_goal, _pull) = (Nearest(Position + Speed / RollPull), RollPull);
        else if (Math.Abs(Speed) < Rest * Friction) Speed = 0;
    }

    /// <summary>Moves there at once and stops.</summary>
    public void Jump(float position)
    {
        Position = position;
        (Speed, _goal) = (0, null);
    }

    /// <summary>Goes there smoothly.</summary>
    public void GoTo(float position)
    {
        if (IsHeld) return;
        Speed = 0;
        (_goal, _pull) = (Step > 0 ? Nearest(position) : Limit(position), GoalPull);
    }

    /// <summary>Scrolls by a distance, counted from the current target if it is still moving.</summary>
    public void ScrollBy(float way) => GoTo((_goal ?? Position) + way);

    public void Stop()
    {
        Speed = 0;
        _goal = null;
        if (Step > 0) GoTo(Position);
    }

    /// <summary>Moves the origin without interrupting the movement.</summary>
    public void Shift(float way)
    {
        Position += way;
        _heldFrom += way;
        _lastPosition += way;
        _goal += way;
    }

    public void Advance(float seconds)
    {
        if (seconds <= 0) return;
        if (IsHeld) Measure(seconds);
        else if (_goal is { } goal) Approach(goal, seconds);
        else if (Over != 0) SpringBack(seconds);
        else if (Speed != 0) Slide(seconds);
    }

    // Smooths the speed: a finger that stops before it lifts leaves no momentum.
    void Measure(float seconds)
    {
        var speed = (Position - _lastPosition) / seconds;
        Speed += (speed - Speed) * (1 - MathF.Exp(-seconds / SpeedMemory));
        _lastPosition = Position;
    }

    void Approach(float goal, float seconds)
    {
        var way = goal - Position;
        var step = Math.Max(Math.Abs(way) * (1 - MathF.Exp(-_pull * seconds)), SlowestApproach * seconds);
        if (step < Math.Abs(way))
        {
            Position += step * Math.Sign(way);
            return;
        }

        Position = goal;
        (Speed, _goal) = (0, null);
    }

    // The exact solution for a critically damped spring.
    void SpringBack(float seconds)
    {
        var (over, edge) = (Over, Position - Over);
        var (pull, fading) = (Speed + Spring * over, MathF.Exp(-Spring * seconds));
        over = (over + pull * seconds) * fading;
        Speed = (Speed - Spring * pull * seconds) * fading;
        Position = edge + over;
        if (Math.Abs(over) < 0.5f && Math.Abs(Speed) < Rest) Jump(edge);
    }

    void Slide(float seconds)
    {
        var fading = MathF.Exp(-Friction * seconds);
        Position += Speed / Friction * (1 - fading);
        Speed *= fading;
        if (Math.Abs(Speed) < Rest) Speed = 0;
    }

    float Limit(float position) => IsEndless ? position : Math.Clamp(position, 0, Length);

    float Nearest(float position) => Limit(MathF.Round(position / Step) * Step);

    /// <summary>Rubber-band effect: beyond the ends, the content follows the finger less and less.</summary>
    float Stretch(float position)
    {
        var over = position - Limit(position);
        return position - over + Math.Sign(over) * Window * (1 - 1 / (Math.Abs(over) * 0.55f / Window + 1));
    }

    float Unstretch(float position)
    {
        var over = position - Limit(position);
        var part = Math.Min(Math.Abs(over) / Window, 0.95f);
        return position - over + Math.Sign(over) * Window * (1 / (1 - part) - 1) / 0.55f;
    }
}
