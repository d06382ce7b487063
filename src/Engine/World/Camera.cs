using System.Numerics;
using Velkor.Engine.Nodes;
using Velkor.Engine.Tweens;

namespace Velkor.Engine.World;

/// <summary>
/// Shows the nodes below its own, which count in world units, within its node's rectangle. Their sorting orders are
/// compared with each other, wherever they stand in the world.
/// </summary>
public sealed class Camera : Component
{
    Vector2 _shake;

    /// <summary>The world point in the middle of the picture.</summary>
    public Vector2 Center { get; set => Change(ref field, value); }

    /// <summary>Half of the height that is seen, in world units.</summary>
    public float HalfHeight { get; set => Change(ref field, value); } = 5;

    internal Matrix3x2 WorldToNode
    {
        get
        {
            var rect = Node.Rect;
            return Matrix3x2.CreateTranslation(-Center - _shake)
                * Matrix3x2.CreateScale(rect.Height / (2 * HalfHeight))
                * Matrix3x2.CreateTranslation(rect.Center);
        }
    }

    internal Matrix3x2 WorldToScreenMatrix => WorldToNode * Node.ToScreen;

    public Vector2 WorldToScreen(Vector2 point) => Vector2.Transform(point, WorldToScreenMatrix);

    public Vector2 ScreenToWorld(Vector2 point) =>
        Matrix3x2.Invert(WorldToScreenMatrix, out var inverse) ? Vector2.Transform(point, inverse) : default;

    /// <summary>Shakes the picture by up to so many world units, less and less; several shakes add up.</summary>
    public Tween Shake(float strength, double seconds, int vibrato = 25) => App.Tweens.Shake(
        this,
        (camera, way) =>
        {
            camera._shake += way;
            camera.Redraw();
        },
        new(strength), seconds, vibrato);

    internal override void Attach(Node node)
    {
        base.Attach(node);
        node.Camera = OnlyOne(node.Camera);
        node.SortsAll = true;
    }
}
