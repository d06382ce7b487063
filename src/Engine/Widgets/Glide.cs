namespace Velkor.Engine.Widgets;

/// <summary>
/// A length that a finger moves: it follows the hold, glides on when let go, gives way beyond its ends and springs back
/// from there. With steps it comes to rest only on one of them.
/// </summary>
sealed class Glide
{
    // Per second; both as on the phones that players know.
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

    /// <summary>Goes from 0 to this length.</summary>
    public float Length { get; set; }

    /// <summary>Has no ends.</summary>
    public bool IsEndless { get; set; }

    /// <summary>The size of what the length is seen through; the larger, the further it gives way.</summary>
    public float Window { get; set; } = 1;

    /// <summary>The distance between the places of rest; 0 lets it rest anywhere.</summary>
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

    /// <summary>Is there at once, and rests.</summary>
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

    /// <summary>Goes on from where it is heading already.</summary>
    public void GoOn(float way) => GoTo((_goal ?? Position) + way);

    public void Stop()
    {
        Speed = 0;
        _goal = null;
        if (Step > 0) GoTo(Position);
    }

    /// <summary>Counts from another start; whatever is going on goes on.</summary>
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

    // A finger that rests before it lets go throws nothing.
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

    // The exact path of a spring that doesn't swing over.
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

    /// <summary>Beyond the ends, the further the finger goes the less it moves.</summary>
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
