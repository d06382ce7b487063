using System.Numerics;
using SkiaSharp;
using Velkor.Engine.Drawing;

namespace Velkor.Engine.World;

/// <summary>
/// A triangle mesh along a line of points, with round ends and corners. Width and color are interpolated between the points.
/// </summary>
sealed class Ribbon
{
    // Vertices per cross-section; the outer two are transparent, for soft edges.
    const int VerticesPerCut = 4;

    // The approximate angle between two cross-sections of a round corner, in radians.
    const float CornerStep = 0.3f;

    const int CapCuts = 5;

    static readonly SKPaint Paint = new();
    static readonly int[] TrianglesBetweenCuts = [0, 1, 4, 4, 1, 5, 1, 2, 5, 5, 2, 6, 2, 3, 6, 6, 3, 7];

    SKPoint[] _vertices = [];
    SKColor[] _colors = [];
    ushort[] _triangles = [];
    int _cuts;
    float _softness;
    float _length;
    Vector2 _side;
    Stop? _last;

    /// <summary>Starts a new ribbon, with soft edges of this width.</summary>
    public void Begin(float softness)
    {
        _softness = softness;
        _cuts = 0;
        _side = default;
        _last = null;
    }

    public void Add(Vector2 point, float radius, Color color)
    {
        var stop = new Stop(point, radius, color);
        if (_last is { } last)
        {
            var direction = point - last.Point;
            var length = direction.Length();
            if (length < 1e-5f) return;
            var side = new Vector2(-direction.Y, direction.X) / length;
            if (_side == default) AddCap(last, side, isStart: true);
            else AddCorner(last, side, Math.Min(_length, length));
            (_side, _length) = (side, length);
        }

        _last = stop;
    }

    public void Draw(SKCanvas canvas)
    {
        if (_last is not { } last || _side == default) return;
        AddCap(last, _side, isStart: false);
        // Skia draws the whole array, so unused triangles must be empty.
        Array.Clear(_triangles, (_cuts - 1) * TrianglesBetweenCuts.Length, _triangles.Length - (_cuts - 1) * TrianglesBetweenCuts.Length);
        canvas.DrawVertices(SKVertexMode.Triangles, _vertices, null, _colors, SKBlendMode.Dst, _triangles, Paint);
    }

    void AddCap(Stop stop, Vector2 side, bool isStart)
    {
        var ahead = new Vector2(side.Y, -side.X);
        for (var i = 0; i <= CapCuts; i++)
        {
            var part = i / (float)CapCuts;
            var (sin, cos) = MathF.SinCos((isStart ? 1 - part : part) * MathF.PI / 2);
            AddCut(stop.Point + ahead * (isStart ? -sin : sin) * stop.Radius, side, side, stop.Radius * cos, stop.Color);
        }
    }

    // A round join: the outer side is an arc. On the inner side, the two edges meet, unless the pieces are too short for that.
    void AddCorner(Stop stop, Vector2 side, float room)
    {
        var turn = MathF.Atan2(_side.X * side.Y - _side.Y * side.X, Vector2.Dot(_side, side));
        var steps = (int)(MathF.Abs(turn) / CornerStep);
        var meets = stop.Radius * MathF.Abs(MathF.Tan(turn / 2)) <= room;
        var meeting = Vector2.TransformNormal(_side, Matrix3x2.CreateRotation(turn / 2)) / MathF.Cos(turn / 2);
        for (var i = 0; i <= steps; i++)
        {
            var outside = steps == 0 ? meeting : Vector2.TransformNormal(_side, Matrix3x2.CreateRotation(turn * i / steps));
            var inside = meets ? meeting : outside;
            AddCut(stop.Point, turn > 0 ? inside : outside, turn > 0 ? outside : inside, stop.Radius, stop.Color);
        }
    }

    void AddCut(Vector2 middle, Vector2 left, Vector2 right, float radius, Color color)
    {
        if ((_cuts + 1) * VerticesPerCut > _vertices.Length) Grow();
        var first = _cuts * VerticesPerCut;
        var (outer, inner) = (radius + _softness / 2, Math.Max(0, radius - _softness / 2));
        SKColor full = color, clear = color.WithAlpha(0);
        Put(first, middle + left * outer, clear);
        Put(first + 1, middle + left * inner, full);
        Put(first + 2, middle - right * inner, full);
        Put(first + 3, middle - right * outer, clear);
        if (_cuts > 0)
            for (var i = 0; i < TrianglesBetweenCuts.Length; i++)
                _triangles[(_cuts - 1) * TrianglesBetweenCuts.Length + i] = (ushort)(first - VerticesPerCut + TrianglesBetweenCuts[i]);
        _cuts++;
    }

    void Put(int index, Vector2 point, SKColor color)
    {
        _vertices[index] = new(point.X, -point.Y);
        _colors[index] = color;
    }

    void Grow()
    {
        var cuts = Math.Max(32, _cuts * 2);
        Array.Resize(ref _vertices, cuts * VerticesPerCut);
        Array.Resize(ref _colors, cuts * VerticesPerCut);
        Array.Resize(ref _triangles, cuts * TrianglesBetweenCuts.Length);
    }

    readonly record struct Stop(Vector2 Point, float Radius, Color Color);
}
