using System.Numerics;

namespace Velkor.Zentrix.Games.Vortawing.Rules;

/// <summary>A section of the course, with its rocks and diamonds.</summary>
public sealed class Obstacle
{
    readonly float _swingSpeed;

    // The phase of the vertical movement, in half periods. It begins in the middle.
    float _turns = 0.5f;
    float _restsAt = float.PositiveInfinity;

    internal Obstacle(ObstaclePlan plan, Vector2 place, float gap, float swingSpeed)
    {
        (Plan, Position, _swingSpeed) = (plan, place, swingSpeed);
        Rocks = [.. plan.Rocks.Select(rock => rock.Build(place, gap))];
        Diamonds = [.. plan.Diamonds.Select(diamond => new Diamond(place + diamond))];
        Advance(0, place.X - 1);
    }

    public ObstaclePlan Plan { get; }

    /// <summary>Its left end.</summary>
    public Vector2 Position { get; }

    public IReadOnlyList<Rock> Rocks { get; }

    public IReadOnlyList<Diamond> Diamonds { get; }

    /// <summary>True once the flyer has reached the obstacle, which launches its rockets.</summary>
    public bool IsAwake { get; private set; }

    public float End => Position.X + Plan.Width;

    internal void Advance(float seconds, float flyer)
    {
        _turns = Math.Min(_turns + seconds * _swingSpeed / 2, _restsAt);
        IsAwake |= flyer >= Position.X;
        var swing = 1 - 2 * MathF.Abs(1 - _turns % 2);
        foreach (var rock in Rocks)
        {
            if (rock.Shape != Shape.Rocket) rock.Swing(swing);
            // Rockets stop when they are out of sight.
            else if (IsAwake && rock.Position.X > flyer - VortawingContent.DespawnDistance) rock.Fly(VortawingContent.RocketSpeed * seconds);
        }
    }

    /// <summary>Stops moving rocks at their next turning point.</summary>
    internal void ComeToRest() => _restsAt = MathF.Ceiling(_turns);
}
