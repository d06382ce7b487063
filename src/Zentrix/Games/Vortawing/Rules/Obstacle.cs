using System.Numerics;

namespace Velkor.Zentrix.Games.Vortawing.Rules;

/// <summary>A section of the course, with its rocks and diamonds.</summary>
public sealed class Obstacle
{
    readonly float _swingSpeed;

    // The phase of the vertical movement, in half periods. It begins in the middle.
    float _phase = 0.5f;
    float _finalPhase = float.PositiveInfinity;

    internal Obstacle(ObstaclePlan plan, Vector2 position, float gap, float swingSpeed)
    {
        (Plan, Position, _swingSpeed) = (plan, position, swingSpeed);
        Rocks = [.. plan.Rocks.Select(rock => rock.Build(position, gap))];
        Diamonds = [.. plan.Diamonds.Select(diamond => new Diamond(position + diamond))];
        Advance(0, position.X - 1);
    }

    public ObstaclePlan Plan { get; }

    /// <summary>The left end of the obstacle.</summary>
    public Vector2 Position { get; }

    public IReadOnlyList<Rock> Rocks { get; }

    public IReadOnlyList<Diamond> Diamonds { get; }

    /// <summary>True once the flyer has reached the obstacle, which launches its rockets.</summary>
    public bool IsReached { get; private set; }

    public float End => Position.X + Plan.Width;

    internal void Advance(float seconds, float flyerX)
    {
        _phase = Math.Min(_phase + seconds * _swingSpeed / 2, _finalPhase);
        IsReached |= flyerX >= Position.X;
        // A triangle wave from -1 to 1.
        var swing = 1 - 2 * MathF.Abs(1 - _phase % 2);
        foreach (var rock in Rocks)
        {
            if (rock.Shape != Shape.Rocket) rock.Swing(swing);
            // Rockets stop when they are out of sight.
            else if (IsReached && rock.Position.X > flyerX - VortawingContent.DespawnDistance) rock.Fly(VortawingContent.RocketSpeed * seconds);
        }
    }

    /// <summary>Stops moving rocks at their next turning point.</summary>
    internal void ComeToRest() => _finalPhase = MathF.Ceiling(_phase);
}
