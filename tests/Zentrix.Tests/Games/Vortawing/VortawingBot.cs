using System.Numerics;
using Velkor.Zentrix.Games.Vortawing;
using Velkor.Zentrix.Games.Vortawing.Rules;

namespace Zentrix.Tests.Games.Vortawing;

/// <summary>
/// A bot that decides ten times a second whether to jump, looking ahead for a free path. An unsteady one misjudges its height by up to
/// <paramref name="unsteadiness"/>.
/// </summary>
sealed class VortawingBot(Flight flight, int seed = 1, float unsteadiness = 0)
{
    const float DecisionInterval = 0.1f;
    const float LookaheadSeconds = 1.5f;
    const int MaxSearchSteps = 400;

    /// <summary>The flyer with decreasing margins, so that the bot keeps as far away from rocks as possible.</summary>
    static readonly Shape[] Bodies = [.. new[] { 0.3f, 0.12f, 0.02f }.Select(margin => Shape.Flyer with { Radius = Shape.Flyer.Radius + margin })];

    readonly Random _random = new(seed);
    Dictionary<Rock, Vector2> _lastPositions = [];
    List<(Rock Rock, Vector2 Speed)> _rocks = [];
    float _nextDecisionAt;
    float _heightError;
    float _targetHeight;
    int _searchSteps;
    Shape _body = Shape.Flyer;

    /// <summary>True if the bot would jump now.</summary>
    public bool WantsToJump()
    {
        if (flight.Time < _nextDecisionAt) return false;
        _nextDecisionAt = flight.Time + DecisionInterval;
        _heightError += (unsteadiness * (2 * _random.NextSingle() - 1) - _heightError) * 0.4f;
        ObserveRocks();
        var (height, verticalSpeed) = (flight.Position.Y + _heightError, flight.VerticalSpeed);
        var prefersJump = PrefersJump(height, verticalSpeed);
        foreach (var body in Bodies)
        {
            (_body, _searchSteps) = (body, 0);
            if (HasFreePath(0, height, prefersJump ? VortawingContent.JumpSpeed : verticalSpeed)) return prefersJump;
            if (HasFreePath(0, height, prefersJump ? verticalSpeed : VortawingContent.JumpSpeed)) return !prefersJump;
        }

        return prefersJump;
    }

    /// <summary>Plays for this long, or until the crash.</summary>
    public Flight Play(float seconds)
    {
        while (!flight.IsOver && flight.Time < seconds)
        {
            if (WantsToJump()) flight.Jump();
            flight.Advance(1 / 60f);
        }

        return flight;
    }

    /// <summary>Updates the rocks ahead, their movement, and the next target.</summary>
    void ObserveRocks()
    {
        var x = flight.Position.X;
        var rocks = flight.Course.Obstacles.SelectMany(obstacle => obstacle.Rocks)
            .Where(rock => rock.Position.X > x - 4 && rock.Position.X < x + 14).ToList();
        _rocks = rocks.ConvertAll(rock => (rock, _lastPositions.TryGetValue(rock, out var last) ? (rock.Position - last) / DecisionInterval : default));
        _lastPositions = rocks.ToDictionary(rock => rock, rock => rock.Position);
        var next = flight.Course.Obstacles.First(obstacle => obstacle.End > x);
        _targetHeight = next.Diamonds.FirstOrDefault(diamond => diamond.Position.X > x)?.Position.Y ?? next.Position.Y;
    }

    bool PrefersJump(float height, float verticalSpeed) => verticalSpeed < 2 && height + verticalSpeed * DecisionInterval < _targetHeight - 0.65f * flight.Speed;

    /// <summary>Whether a free path exists from this height, by recursive search.</summary>
    bool HasFreePath(float time, float height, float verticalSpeed)
    {
        if (time > LookaheadSeconds) return true;
        if (++_searchSteps > MaxSearchSteps) return false;
        for (var part = 0; part < 3; part++, time += DecisionInterval / 3)
        {
            verticalSpeed -= VortawingContent.Gravity * DecisionInterval / 3;
            height += verticalSpeed * flight.Speed * DecisionInterval / 3;
            if (IsBlocked(time + DecisionInterval / 3, height)) return false;
        }

        var prefersJump = PrefersJump(height, verticalSpeed) && height < VortawingContent.MaxHeightToJump;
        return HasFreePath(time, height, prefersJump ? VortawingContent.JumpSpeed : verticalSpeed)
            || (height < VortawingContent.MaxHeightToJump && HasFreePath(time, height, prefersJump ? verticalSpeed : VortawingContent.JumpSpeed));
    }

    bool IsBlocked(float time, float height)
    {
        if (height < VortawingContent.Ground + 0.5f) return true;
        var position = new Vector2(flight.Position.X + VortawingContent.FlightSpeed * flight.Speed * time, height);
        foreach (var (rock, speed) in _rocks)
            if (Shape.Touch(_body, position, 0, rock.Shape, rock.Position + speed * time, rock.Degrees)) return true;
        return false;
    }
}
