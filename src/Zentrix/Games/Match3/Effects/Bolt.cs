/*
 * Draws a jagged line between two points, once wide and translucent and once as a thin core.
 * OnEnabled makes the first shape, OnUpdate replaces it every ShapeSeconds of game time and
 * destroys the whole node after Seconds.
 */
using System.Numerics;
using Velkor.Engine.Drawing;
using Velkor.Engine.World;

namespace Velkor.Zentrix.Games.Match3.Effects;

/// <summary>A flash of lightning, which changes its shape a few times before it disappears.</summary>
sealed class Bolt : Component
{
    const float Seconds = 0.2f;
    const float ShapeSeconds = 0.045f;
    const float PieceLength = 55;

    readonly LineShape _light;
    readonly LineShape _core = new() { Width = 7 };
    readonly Vector2 _from;
    readonly Vector2 _to;
    float _age;
    float _nextShape;

    public Bolt(Vector2 from, Vector2 to, Color color)
    {
        (_from, _to) = (from, to);
        _light = new() { Width = 26, Color = color.WithAlpha(0.5f) };
        var node = new Node("Bolt");
        node.Add(_light);
        node.Add(_core);
        node.Add(this);
    }

    protected override void OnEnabled() => ChangeShape();

    protected override void OnUpdate()
    {
        _age += App.Clock.DeltaTime;
        if (_age >= Seconds) Node.Destroy();
        else if (_age >= _nextShape) ChangeShape();
    }

    void ChangeShape()
    {
        // Advances from the planned time and not from the age, so a late frame doesn't delay later
        // shapes: they are due at 0.045, 0.09 and so on.
        _nextShape += ShapeSeconds;
        var delta = _to - _from;
        // A length of 330 gives 6 pieces. At least 2 are needed for a point between the ends that
        // can move.
        var count = Math.Max(2, (int)(delta.Length() / PieceLength));
        var normal = new Vector2(-delta.Y, delta.X) / delta.Length();
        // The ends stay in place, and points between them move sideways by up to 27.5. Both lines
        // get the same points, so the core stays within the light.
        _light.Points = _core.Points = [.. Enumerable.Range(0, count + 1).Select(i =>
            Vector2.Lerp(_from, _to, (float)i / count) + normal * (i == 0 || i == count ? 0 : (Random.Shared.NextSingle() - 0.5f) * PieceLength))];
    }
}
