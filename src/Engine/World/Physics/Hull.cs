using System.Numerics;

namespace Velkor.Engine.World.Physics;

/// <summary>Where a collider is in the world, and the way that it came since the last step.</summary>
sealed class Hull
{
    /// <summary>Things that only share an edge don't touch.</summary>
    const float Hair = 1e-4f;

    Vector2[] _corners = [];
    float _radius;
    Vector2 _center;
    Vector2? _start;

    public bool HasStart => _start is not null;

    public Vector2 Way => _start is { } start ? _center - start : default;

    /// <summary>The corners of the rectangle around all of the way.</summary>
    public Vector2 Low { get; private set; }

    public Vector2 High { get; private set; }

    /// <summary>How far it reaches across at least, roughly.</summary>
    public float Thickness { get; private set; }

    public void Place(ReadOnlySpan<Vector2> corners, float radius, in Matrix3x2 toWorld)
    {
        if (_corners.Length != corners.Length) _corners = new Vector2[corners.Length];
        for (var i = 0; i < corners.Length; i++) _corners[i] = Vector2.Transform(corners[i], toWorld);
        _radius = radius * MathF.Sqrt(MathF.Abs(toWorld.GetDeterminant()));
        _center = toWorld.Translation;
        Measure();
    }

    public void MoveBy(Vector2 way)
    {
        for (var i = 0; i < _corners.Length; i++) _corners[i] += way;
        _center += way;
        Measure();
    }

    /// <summary>The next way starts here.</summary>
    public void Rest() => _start = _center;

    /// <summary>The next way starts where it is put next.</summary>
    public void Forget() => _start = null;

    /// <summary>
    /// Whether the two touched anywhere on their ways, or came as near as <paramref name="margin"/>;
    /// <paramref name="first"/> is the part of the way (0 to 1) before that.
    /// </summary>
    public static bool Met(Hull a, Hull b, float margin, out float first)
    {
        var meeting = new Meeting(a, b, a.Way - b.Way, margin);
        var isReal = meeting.IsReal();
        first = meeting.First;
        return isReal;
    }

    /// <summary>Whether the two touch where they are now; <paramref name="push"/> is the shortest way for the first one out of the other.</summary>
    public static bool Touch(Hull a, Hull b, out Vector2 push)
    {
        var meeting = new Meeting(a, b, default, 0);
        var isReal = meeting.IsReal();
        push = meeting.Push;
        return isReal;
    }

    void Measure()
    {
        var (low, high) = (_corners[0], _corners[0]);
        foreach (var corner in _corners) (low, high) = (Vector2.Min(low, corner), Vector2.Max(high, corner));
        (low, high) = (low - new Vector2(_radius), high + new Vector2(_radius));
        Thickness = Math.Min(high.X - low.X, high.Y - low.Y);
        (Low, High) = (Vector2.Min(low, low - Way), Vector2.Max(high, high - Way));
    }

    (float Low, float High) Along(Vector2 axis)
    {
        var (low, high) = (float.MaxValue, float.MinValue);
        foreach (var corner in _corners)
        {
            var place = Vector2.Dot(corner, axis);
            (low, high) = (Math.Min(low, place), Math.Max(high, place));
        }

        return (low - _radius, high + _radius);
    }

    /// <summary>Two convex outlines are apart if a line fits between them; it needs to be tried in few directions only.</summary>
    ref struct Meeting(Hull a, Hull b, Vector2 way, float margin)
    {
        float _shortest = float.MaxValue;

        public Vector2 Push { get; private set; }

        public float First { get; private set; }

        public bool IsReal() => !PartsAtEdgeOf(a) && !PartsAtEdgeOf(b) && !PartsAtCorners();

        bool PartsAtEdgeOf(Hull hull)
        {
            var corners = hull._corners;
            if (corners.Length == 1) return false;
            for (var i = 0; i < corners.Length; i++)
            {
                var edge = corners[(i + 1) % corners.Length] - corners[i];
                if (Parts(new(edge.Y, -edge.X))) return true;
            }

            return false;
        }

        // Moving draws new edges along the way; round ones can also be apart from corner to corner.
        bool PartsAtCorners()
        {
            if (way != default && Parts(new(way.Y, -way.X))) return true;
            if (a._radius + b._radius + margin <= 0) return false;
            foreach (var corner in a._corners)
                foreach (var other in b._corners)
                    if (Parts(corner - other) || (way != default && Parts(corner - way - other))) return true;
            return false;
        }

        bool Parts(Vector2 axis)
        {
            var length = axis.Length();
            axis = length > Hair ? axis / length : Vector2.UnitY;
            var (mine, others, travel) = (a.Along(axis), b.Along(axis), Vector2.Dot(way, axis));
            var (up, down) = (others.High - mine.Low + margin, mine.High - others.Low + margin);
            if (Math.Min(up + Math.Max(0, travel), down + Math.Max(0, -travel)) <= Hair) return true;
            // How deep it is in now, less the way that it went, is how far it was from it at first.
            if (travel != 0) First = Math.Max(First, 1 - (travel > 0 ? down : up) / Math.Abs(travel));
            if (Math.Min(up, down) >= _shortest) return false;
            _shortest = Math.Min(up, down);
            Push = axis * (up < down ? up : -down);
            return false;
        }
    }
}
