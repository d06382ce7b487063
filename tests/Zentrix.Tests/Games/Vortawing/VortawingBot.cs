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
    const float Beat = 0.1f;
    const float Foresight = 1.5f;
    const int MaxTries = 400;

    /// <summary>Bodies with decreasing margins, so that the bot keeps as far away from rocks as it can.</summary>
    static readonly Shape[] Bodies = [.. new[] { 0.3f, 0.12f, 0.02f }.Select(margin => Shape.Flyer with { Radius = Shape.Flyer.Radius + margin })];

    readonly Random _random = new(seed);
    Dictionary<Rock, Vector2> _seen = [];
    List<(Rock Rock, Vector2 Speed)> _rocks = [];
    float _nextBeat;
    float _slip;
    float _goal;
    int _tries;
    Shape _body = Shape.Flyer;

    /// <summary>Whether it jumps now.</summary>
    public bool WantsToJump()
    {
        if (flight.Time < _nextBeat) return false;
        _nextBeat = flight.Time + Beat;
        _slip += (unsteadiness * (2 * _random.NextSingle() - 1) - _slip) * 0.4f;
        Look();
        var (height, climb) = (flight.Position.Y + _slip, flight.VerticalSpeed);
        var wish = Wishes(height, climb);
        foreach (var body in Bodies)
        {
            (_body, _tries) = (body, 0);
            if (IsOpen(0, height, wish ? VortawingContent.JumpSpeed : climb)) return wish;
            if (IsOpen(0, height, wish ? climb : VortawingContent.JumpSpeed)) return !wish;
        }

        return wish;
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
    void Look()
    {
        var here = flight.Position.X;
        var rocks = flight.Course.Obstacles.SelectMany(obstacle => obstacle.Rocks)
            .Where(rock => rock.Position.X > here - 4 && rock.Position.X < here + 14).ToList();
        _rocks = rocks.ConvertAll(rock => (rock, _seen.TryGetValue(rock, out var last) ? (rock.Position - last) / Beat : default));
        _seen = rocks.ToDictionary(rock => rock, rock => rock.Position);
        var next = flight.Course.Obstacles.First(obstacle => obstacle.End > here);
        _goal = next.Diamonds.FirstOrDefault(diamond => diamond.Position.X > here)?.Position.Y ?? next.Position.Y;
    }

    bool Wishes(float height, float climb) => climb < 2 && height + climb * Beat < _goal - 0.65f * flight.Speed;

    /// <summary>Whether a free path exists from this height, by recursive search.</summary>
    bool IsOpen(float time, float height, float climb)
    {
        if (time > Foresight) return true;
        if (++_tries > MaxTries) return false;
        for (var part = 0; part < 3; part++, time += Beat / 3)
        {
            climb -= VortawingContent.Gravity * Beat / 3;
            height += climb * flight.Speed * Beat / 3;
            if (IsBlocked(time + Beat / 3, height)) return false;
        }

        var wish = Wishes(height, climb) && height < VortawingContent.MaxHeightToJump;
        return IsOpen(time, height, wish ? VortawingContent.JumpSpeed : climb)
            || (height < VortawingContent.MaxHeightToJump && IsOpen(time, height, wish ? climb : VortawingContent.JumpSpeed));
    }

    bool IsBlocked(float time, float height)
    {
        if (height < VortawingContent.Ground + 0.5f) return true;
        var place = new Vector2(flight.Position.X + VortawingContent.FlightSpeed * flight.Speed * time, height);
        foreach (var (rock, speed) in _rocks)
            if (Shape.Touch(_body, place, 0, rock.Shape, rock.Position + speed * time, rock.Degrees)) return true;
        return false;
    }
}
