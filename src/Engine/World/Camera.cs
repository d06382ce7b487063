using System.Numerics;
using Velkor.Engine.Nodes;

namespace Velkor.Engine.World;

/// <summary>Shows the nodes below its own, which count in world units, within its node's rectangle.</summary>
public sealed class Camera : Component
{
    Vector2 _center;
    float _halfHeight = 5;

    /// <summary>The world point in the middle of the picture.</summary>
    public Vector2 Center
    {
        get => _center;
        set
        {
            if (_center == value) return;
            _center = value;
            Redraw();
        }
    }

    /// <summary>Half of the height that is seen, in world units.</summary>
    public float HalfHeight
    {
        get => _halfHeight;
        set
        {
            if (_halfHeight == value) return;
            _halfHeight = value;
            Redraw();
        }
    }

    internal Matrix3x2 WorldToNode
    {
        get
        {
            var rect = Node.Rect;
            return Matrix3x2.CreateTranslation(-_center)
                * Matrix3x2.CreateScale(rect.Height / (2 * _halfHeight))
                * Matrix3x2.CreateTranslation(rect.Center);
        }
    }

    internal Matrix3x2 WorldToScreenMatrix => WorldToNode * Node.ToScreen;

    public Vector2 WorldToScreen(Vector2 point) => Vector2.Transform(point, WorldToScreenMatrix);

    public Vector2 ScreenToWorld(Vector2 point) =>
        Matrix3x2.Invert(WorldToScreenMatrix, out var inverse) ? Vector2.Transform(point, inverse) : default;

    internal override void Attach(Node node)
    {
        base.Attach(node);
        node.Lens = this;
    }
}
