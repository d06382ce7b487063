using System.Numerics;

namespace Velkor.Zentrix.Games.TankGame.Rules;

/// <summary>The square in which it all happens, and what is in it.</summary>
public sealed class Arena
{
    public const int Side = 13;

    /// <summary>The outermost cells are so far from the middle.</summary>
    public const int Reach = Side / 2;

    readonly List<Body> _bodies = [];

    public event Action<Body>? Added;

    public IReadOnlyList<Body> Bodies => _bodies;

    public static bool Contains(Vector2 place) => Math.Max(Math.Abs(place.X), Math.Abs(place.Y)) < Reach + 0.5f;

    internal T Add<T>(T body) where T : Body
    {
        _bodies.Add(body);
        Added?.Invoke(body);
        return body;
    }

    /// <summary>Whether the tank can stand there. What it stands in already can't hold it.</summary>
    internal bool IsFree(Tank tank, Vector2 place)
    {
        if (Math.Max(Math.Abs(place.X), Math.Abs(place.Y)) > Reach) return false;
        foreach (var body in _bodies)
        {
            var isInWay = !body.IsGone && body != tank && body is Block { StopsTanks: true } or Tank or Heart;
            if (isInWay && body.Touches(place, tank.Size) && !body.Touches(tank)) return false;
        }

        return true;
    }

    /// <summary>Brings a body together with those it touches, until it is gone.</summary>
    internal void Meet(Body body, Action<Body> met)
    {
        for (var i = 0; i < _bodies.Count && !body.IsGone; i++)
        {
            var other = _bodies[i];
            if (other != body && !other.IsGone && body.Touches(other)) met(other);
        }
    }

    internal int CountPlayersBullets() => _bodies.Count(body => body is Bullet { IsPlayers: true, IsGone: false });

    internal void Step(Battle battle, float seconds)
    {
        for (var i = 0; i < _bodies.Count && !battle.IsOver; i++)
            if (!_bodies[i].IsGone) _bodies[i].Step(battle, seconds);
        _bodies.RemoveAll(body => body.IsGone);
    }
}
