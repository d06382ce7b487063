using System.Numerics;

namespace Velkor.Zentrix.Games.Vortawing.Rules;

/// <summary>Simulates a flight without graphics, from the first jump to the crash. The same seed and jumps give the same flight.</summary>
public sealed class Flight(int seed)
{
    // Small enough that the flyer can't pass through anything within one step.
    const float MaxStepSeconds = 1 / 60f;

    float _nextBonus = VortawingContent.BonusInterval;

    /// <summary>Raised when points are earned, with their number.</summary>
    public event Action<uint>? Scored;

    public event Action<Diamond>? Collected;

    /// <summary>Raised when the last diamond of a pattern is collected.</summary>
    public event Action? PatternDone;

    public event Action? SpedUp;

    public event Action? Crashed;

    public Course Course { get; } = new(seed);

    public Vector2 Position { get; private set; }

    /// <summary>The flight begins with a jump.</summary>
    public float VerticalSpeed { get; private set; } = VortawingContent.JumpSpeed;

    /// <summary>Seconds since the start.</summary>
    public float Time { get; private set; }

    /// <summary>Can be set, since pauses can cost points.</summary>
    public uint Score { get; set; }

    public int Stage { get; private set; }

    /// <summary>The speed relative to the start.</summary>
    public float Speed => Stage == 0 ? 1 : VortawingContent.Stages[Stage - 1].Speed;

    /// <summary>The progress to the next stage, from 0 to 1.</summary>
    public float StageProgress
    {
        get
        {
            if (Stage == VortawingContent.Stages.Count) return 1;
            var start = Stage == 0 ? 0f : VortawingContent.Stages[Stage - 1].Score;
            return Math.Clamp((Score - start) / (VortawingContent.Stages[Stage].Score - start), 0, 1);
        }
    }

    public int Diamonds { get; private set; }

    public bool IsOver { get; private set; }

    /// <summary>Returns false if the flyer is too high to jump.</summary>
    public bool Jump()
    {
        if (IsOver || Position.Y > VortawingContent.MaxHeightToJump) return false;
        VerticalSpeed = VortawingContent.JumpSpeed;
        return true;
    }

    public void Advance(float seconds)
    {
        for (; seconds > 0; seconds -= MaxStepSeconds) Step(Math.Min(seconds, MaxStepSeconds));
    }

    void Step(float seconds)
    {
        VerticalSpeed -= VortawingContent.Gravity * seconds;
        Position += new Vector2(IsOver ? 0 : VortawingContent.FlightSpeed, VerticalSpeed) * Speed * seconds;
        if (IsOver)
        {
            Position = Position with { Y = Math.Max(Position.Y, VortawingContent.Ground + Shape.Flyer.Radius) };
            Course.Move(seconds, Position.X);
            return;
        }

        Time += seconds;
        Course.Advance(seconds, Position.X, Time, Stage);
        CollectDiamonds();
        AddTimeBonus();
        CheckStage();
        if (Position.Y < VortawingContent.Ground + Shape.Flyer.Radius || Course.Obstacles.Any(Hits)) Crash();
    }

    bool Hits(Obstacle obstacle)
    {
        foreach (var rock in obstacle.Rocks)
            if (rock.Touches(Position)) return true;
        return false;
    }

    void CollectDiamonds()
    {
        foreach (var obstacle in Course.Obstacles)
            foreach (var diamond in obstacle.Diamonds)
                if (!diamond.IsCollected && diamond.Touches(Position)) Collect(diamond, obstacle);
    }

    void Collect(Diamond diamond, Obstacle obstacle)
    {
        diamond.IsCollected = true;
        Diamonds++;
        AddPoints(VortawingContent.DiamondPoints);
        Collected?.Invoke(diamond);
        if (!obstacle.Plan.IsPattern || obstacle.Diamonds.Any(other => !other.IsCollected)) return;
        AddPoints(VortawingContent.PatternPoints);
        PatternDone?.Invoke();
    }

    void AddTimeBonus()
    {
        if (Time < _nextBonus) return;
        _nextBonus += VortawingContent.BonusInterval;
        AddPoints(VortawingContent.BonusAt(Time));
    }

    void CheckStage()
    {
        if (Stage == VortawingContent.Stages.Count || Score < VortawingContent.Stages[Stage].Score) return;
        Stage++;
        SpedUp?.Invoke();
    }

    void AddPoints(uint points)
    {
        if (points == 0) return;
        Score += points;
        Scored?.Invoke(points);
    }

    void Crash()
    {
        IsOver = true;
        Course.ComeToRest();
        Crashed?.Invoke();
    }
}
