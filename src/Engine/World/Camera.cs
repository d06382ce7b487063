using System.Numerics;
using Velkor.Engine.Nodes;
using Velkor.Engine.Tweens;

namespace Velkor.Engine.World;

/// <summary>
/// Shows the descendants of its node in the node's rectangle. They use world units, and their sorting orders are compared across the whole
/// world.
/// </summary>
public sealed class Camera : Component
{
    Vector2 _shake;

    /// <summary>The world point in the middle of the view.</summary>
    public Vector2 Center { get; set => Change(ref field, value); }

    /// <summary>Half of the visible height, in world units.</summary>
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

    /// <summary>Shakes the view by up to this many world units, with decreasing strength. Simultaneous shakes add up.</summary>
    public Tween Shake(float strength, double seconds, int vibrato = 25) => App.Tweens.Shake(
        this,
        (camera, offset) =>
        {
            camera._shake += offset;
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
