using System.Numerics;
using SkiaSharp;
using Velkor.Engine.Drawing;

namespace Velkor.Engine.World;

/// <summary>A graphic whose content stays in place in the world, or on the screen, when its node moves.</summary>
public abstract class WorldGraphic : Graphic
{
    private protected WorldGraphic() { }

    /// <summary>The size of one unit of the node in world units.</summary>
    private protected float WorldScale => MathF.Sqrt(MathF.Abs(Node.ToWorld.GetDeterminant()));

    /// <summary>Draws in world units, with y pointing down.</summary>
    private protected abstract void DrawInWorld(SKCanvas canvas);

    protected internal sealed override void Draw(SKCanvas canvas, Vector2 size)
    {
        if (!Matrix3x2.Invert(Node.ToWorld, out var fromWorld)) return;
        var toCorner = new Matrix3x2(1, 0, 0, -1, Node.Pivot.X * size.X, (1 - Node.Pivot.Y) * size.Y);
        var m = Matrix3x2.CreateScale(1, -1) * fromWorld * toCorner;
        canvas.Concat(new SKMatrix(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1));
        DrawInWorld(canvas);
    }
}
