/*
 * Plays a flight by choosing a height and jumping whenever the flyer is about to sink too far
 * below it. ChooseHeight rates heights by the free space from Room, the pull of diamonds from Wish
 * and the distance to go. WantsToJump only answers for the present moment, while Play acts on it
 * frame by frame.
 */
using Velkor.Zentrix.Games.Vortawing;
using Velkor.Zentrix.Games.Vortawing.Rules;

namespace Zentrix.Tests.Games.Vortawing;

/// <summary>Looks for the widest way ahead and jumps along it. The less steady, the further beside it.</summary>
sealed class Pilot(Flight flight, int seed = 1, float unsteadiness = 0)
{
    const float Sight = 4.4f;

    /// <summary>
    /// Must ascend, because Room counts the margins that fit and stops at the first that doesn't.
    /// </summary>
    static readonly float[] Margins = [0.15f, 0.35f, 0.6f, 0.9f, 1.3f];

    readonly Random _random = new(seed);
    float _slip;
    float _nextSlip;

    /// <summary>Whether it would jump now.</summary>
    public bool WantsToJump()
    {
        if (flight.Time >= _nextSlip)
        {
            _nextSlip = flight.Time + 0.5f;
            // Three random numbers less 1.5 give -1.5 to 1.5, mostly near 0. The slip lasts half a
            // second, so errors persist over several frames.
            _slip = unsteadiness * (_random.NextSingle() + _random.NextSingle() + _random.NextSingle() - 1.5f);
        }

        var (height, climb) = (flight.Position.Y, flight.Climb);
        // At height 2 with a climb of -5, the flyer will be at 1.8. For a chosen height of 2.5 the
        // limit is 1.9, so it jumps.
        return climb < 0 && height + climb * 0.04f < ChooseHeight() - 0.6f + _slip;
    }

    /// <summary>Plays to the end, or for so long.</summary>
    public Flight Play(float seconds = 600)
    {
        while (!flight.IsOver && flight.Time < seconds)
        {
            if (WantsToJump()) flight.Jump();
            flight.Advance(1 / 60f);
        }

        return flight;
    }

    float ChooseHeight()
    {
        var (best, height) = (float.MinValue, 0f);
        for (var y = VortawingContent.Ground + 1.5f; y < VortawingContent.HighestJump + 0.5f; y += 0.3f)
        {
            // One more margin of room is worth 12.5 units of distance, so space counts far more
            // than staying close.
            var worth = Room(y) + Wish(y) - 0.08f * MathF.Abs(y - flight.Position.Y);
            if (worth > best) (best, height) = (worth, y);
        }

        return height;
    }

    float Room(float y)
    {
        var room = 0f;
        foreach (var margin in Margins)
        {
            var body = Shape.Flyer with { Radius = Shape.Flyer.Radius + margin };
            // Tests the flyer from slightly behind to the end of its sight, against rocks where
            // they are now.
            for (var x = -0.4f; x < Sight; x += 0.6f)
                foreach (var obstacle in flight.Course.Obstacles)
                    foreach (var rock in obstacle.Rocks)
                        if (Shape.Touch(body, flight.Position with { X = flight.Position.X + x, Y = y }, 0, rock.Shape, rock.Position, rock.Degrees)) return room;
            room++;
        }

        return room;
    }

    /// <summary>Diamonds draw it, as long as there is room.</summary>
    float Wish(float y)
    {
        var next = flight.Course.Obstacles.SelectMany(obstacle => obstacle.Diamonds)
            .FirstOrDefault(diamond => !diamond.IsCollected && diamond.Position.X > flight.Position.X + 0.2f);
        return next is null || next.Position.X > flight.Position.X + Sight ? 0 : -0.6f * MathF.Abs(next.Position.Y - y);
    }
}
