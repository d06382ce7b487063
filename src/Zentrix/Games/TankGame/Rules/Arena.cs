using System.Numerics;

namespace Velkor.Zentrix.Games.TankGame.Rules;

/// <summary>The square arena and all bodies in it.</summary>
public sealed class Arena
{
    public const int Side = 13;

    /// <summary>The distance from the center to the outermost cells.</summary>
    public const int Reach = Side / 2;

    readonly List<Body> _bodies = [];

    public event Action<Body>? Added;

    public IReadOnlyList<Body> Bodies => _bodies;

    public static bool Contains(Vector2 position) => Math.Max(Math.Abs(position.X), Math.Abs(position.Y)) < Reach + 0.5f;

    internal T Add<T>(T body) where T : Body
    {
        _bodies.Add(body);
        Added?.Invoke(body);
        return body;
    }

    /// <summary>Returns whether the tank can move there. Bodies that it already overlaps don't block it.</summary>
    internal bool IsFree(Tank tank, Vector2 position)
    {
        if (Math.Max(Math.Abs(position.X), Math.Abs(position.Y)) > Reach) return false;
        foreach (var body in _bodies)
        {
            var isObstacle = !body.IsGone && body != tank && body is Block { StopsTanks: true } or Tank or Heart;
            if (isObstacle && body.Touches(position, tank.Size) && !body.Touches(tank)) return false;
        }

        return true;
    }

    /// <summary>Calls <paramref name="touched"/> for each body that touches this one, until this one is removed.</summary>
    internal void ForEachTouching(Body body, Action<Body> touched)
    {
        for (var i = 0; i < _bodies.Count && !body.IsGone; i++)
        {
            var other = _bodies[i];
            if (other != body && !other.IsGone && body.Touches(other)) touched(other);
        }
    }

    internal int CountPlayerBullets() => _bodies.Count(body => body is Bullet { IsFromPlayer: true, IsGone: false });

    internal void Step(Battle battle, float seconds)
    {
        for (var i = 0; i < _bodies.Count && !battle.IsOver; i++)
            if (!_bodies[i].IsGone) _bodies[i].Step(battle, seconds);
        _bodies.RemoveAll(body => body.IsGone);
    }
}
