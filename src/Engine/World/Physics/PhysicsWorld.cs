using System.Numerics;
using Velkor.Engine.Nodes;

namespace Velkor.Engine.World.Physics;

/// <summary>
/// Moves the bodies and reports contacts, once after each <c>OnFixedUpdate</c> round. Made for arcade games: bodies stop,
/// slide and bounce, but don't start to turn when they hit something.
/// </summary>
public sealed class PhysicsWorld
{
    const int Layers = 32;

    // Pushing one body out may push it into the next.
    const int Rounds = 4;

    /// <summary>Solids that lie against each other keep touching.</summary>
    const float Near = 0.005f;

    // Slower ones come to rest.
    const float SlowestBounce = 0.5f;

    readonly List<Collider> _colliders = [];
    readonly List<Body> _bodies = [];
    readonly List<(Collider, Collider, float)> _solids = [];
    readonly Dictionary<(Collider, Collider), int> _contacts = [];
    readonly List<(Collider, Collider)> _begun = [];
    readonly List<(Collider, Collider)> _ended = [];
    readonly uint[] _ignored = new uint[Layers];
    int _step;
    int _count;

    public Vector2 Gravity { get; set; } = new(0, -9.81f);

    /// <summary>Lets the colliders of two layers pass each other unnoticed.</summary>
    public void Ignore(int layer, int other, bool ignore = true)
    {
        Set(layer, other);
        Set(other, layer);

        void Set(int a, int b) => _ignored[a] = ignore ? _ignored[a] | 1u << b : _ignored[a] & ~(1u << b);
    }

    public bool Ignores(int layer, int other) => (_ignored[layer] & 1u << other) != 0;

    /// <summary>All colliders that reach into a box, where they are right now.</summary>
    public List<Collider> FindInBox(Vector2 center, Vector2 size, float degrees = 0)
    {
        var box = new Hull();
        var turn = Matrix3x2.CreateRotation(float.DegreesToRadians(degrees));
        box.Place(HitShape.Box(size.X, size.Y).Corners, 0, turn * Matrix3x2.CreateTranslation(center));
        return _colliders.FindAll(collider =>
        {
            collider.PlaceHull();
            return Hull.Touch(collider.Hull, box, out _);
        });
    }

    internal void Add(Collider collider)
    {
        collider.Number = ++_count;
        _colliders.Add(collider);
    }

    internal void Remove(Collider collider) => _colliders.Remove(collider);

    internal void Add(Body body) => _bodies.Add(body);

    internal void Remove(Body body) => _bodies.Remove(body);

    internal void Step(float seconds)
    {
        _step++;
        foreach (var collider in _colliders) collider.Begin();
        foreach (var body in _bodies) body.Move(seconds, Gravity);
        foreach (var collider in _colliders) collider.Place();
        FindContacts();
        foreach (var (a, b, first) in _solids) StopAtFirstTouch(a, b, first);
        for (var round = 0; round < Rounds; round++)
            foreach (var (a, b, _) in _solids) Part(a, b);
        foreach (var collider in _colliders) collider.Hull.Rest();
        Report();
    }

    // From left to right, each one with those that begin before it ends.
    void FindContacts()
    {
        _solids.Clear();
        _begun.Clear();
        SortByLeftEdge();
        for (var i = 0; i < _colliders.Count; i++)
        {
            var (a, end) = (_colliders[i], _colliders[i].Hull.High + new Vector2(Near));
            for (var j = i + 1; j < _colliders.Count && _colliders[j].Hull.Low.X < end.X; j++)
            {
                var b = _colliders[j];
                if (b.Hull.Low.Y > end.Y || b.Hull.High.Y + Near < a.Hull.Low.Y || !MayMeet(a, b)) continue;
                var areSolid = !a.IsTrigger && !b.IsTrigger;
                if (!Hull.Met(a.Hull, b.Hull, areSolid ? Near : 0, out var first)) continue;
                if (areSolid) _solids.Add((a, b, first));
                var pair = a.Number < b.Number ? (a, b) : (b, a);
                if (!_contacts.ContainsKey(pair)) _begun.Add(pair);
                _contacts[pair] = _step;
            }
        }
    }

    // Little changes from step to step, so each one is near its place already.
    void SortByLeftEdge()
    {
        for (var i = 1; i < _colliders.Count; i++)
        {
            var (collider, place) = (_colliders[i], i);
            for (; place > 0 && _colliders[place - 1].Hull.Low.X > collider.Hull.Low.X; place--)
                _colliders[place] = _colliders[place - 1];
            _colliders[place] = collider;
        }
    }

    bool MayMeet(Collider a, Collider b)
    {
        if (a.Node == b.Node || (a.Body is not null && a.Body == b.Body) || Ignores(a.Layer, b.Layer)) return false;
        return a.IsTrigger || b.IsTrigger || a.Body is not null || b.Body is not null;
    }

    // A fast body may have passed the other one, or its middle, and would then come out on the far side.
    static void StopAtFirstTouch(Collider a, Collider b, float first)
    {
        var way = a.Hull.Way - b.Hull.Way;
        var length = way.Length();
        if (first <= 0 || length < Math.Min(a.Hull.Thickness, b.Hull.Thickness) / 2) return;
        // Just into it, so that the two are parted like all others.
        var back = way * (first - 1 + 2 * Near / length);
        Share(a.Body, b.Body, back, out _, out _);
    }

    static void Part(Collider a, Collider b)
    {
        if (!Hull.Touch(a.Hull, b.Hull, out var push)) return;
        if (!Share(a.Body, b.Body, push, out var mine, out var others)) return;
        var normal = Vector2.Normalize(push);
        var speed = Vector2.Dot((a.Body?.Velocity ?? default) - (b.Body?.Velocity ?? default), normal);
        if (speed >= 0) return;
        var bounce = speed > -SlowestBounce ? 0 : Math.Max(a.Body?.Bounce ?? 0, b.Body?.Bounce ?? 0);
        var change = -speed * (1 + bounce) * normal;
        if (a.Body is not null) a.Body.Velocity += change * mine;
        if (b.Body is not null) b.Body.Velocity -= change * others;
    }

    /// <summary>Moves two bodies apart, the lighter one further; false when neither gives way.</summary>
    static bool Share(Body? a, Body? b, Vector2 way, out float mine, out float others)
    {
        (mine, others) = (Yield(a, way), Yield(b, way));
        var all = mine + others;
        if (all <= 0) return false;
        (mine, others) = (mine / all, others / all);
        a?.MoveOut(a.Free(way) * mine);
        b?.MoveOut(-b.Free(way) * others);
        return true;

        static float Yield(Body? body, Vector2 way) => body is null || body.Free(way) == default ? 0 : 1 / body.Mass;
    }

    void Report()
    {
        _ended.Clear();
        foreach (var (pair, step) in _contacts)
            if (step != _step) _ended.Add(pair);
        foreach (var pair in _ended) _contacts.Remove(pair);

        foreach (var (a, b) in _begun)
        {
            if (!a.IsRunning || !b.IsRunning) continue;
            Guard.Run(() => a.Enter(b));
            Guard.Run(() => b.Enter(a));
        }

        foreach (var (a, b) in _ended)
        {
            if (a.IsRunning) Guard.Run(() => a.Leave(b));
            if (b.IsRunning) Guard.Run(() => b.Leave(a));
        }
    }
}
