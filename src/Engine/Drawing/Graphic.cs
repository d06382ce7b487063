using System.Numerics;
using SkiaSharp;
using Velkor.Engine.Nodes;

namespace Velkor.Engine.Drawing;

/// <summary>A component that draws something in its node's rectangle.</summary>
public abstract class Graphic : Component
{
    /// <summary>Multiplies the graphic's colors; its alpha is the opacity.</summary>
    public Color Color { get; set => Change(ref field, value); } = Color.White;

    /// <summary>Screen pixels per unit of the node; cached images are rendered at this resolution.</summary>
    protected float PixelScale
    {
        get
        {
            var scale = App.Screen.PixelScale;
            for (var node = Node; node is not null; node = node.Parent) scale *= node.RasterScale * (node.SeenBy?.WorldToNode.M11 ?? 1);
            return scale;
        }
    }

    /// <summary>True if the blend mode depends on the background, as with additive light. Such a graphic can't be cached on its own.</summary>
    internal virtual bool MixesColors => false;

    /// <summary>True when it hides everything behind its node.</summary>
    internal virtual bool IsOpaque => false;

    /// <summary>The color that covers the whole node evenly; used to dim the letterbox area too.</summary>
    internal virtual Color OverlayColor => Color.Clear;

    /// <summary>Draws with the origin in the upper left corner and y pointing down. The canvas matrix needn't be restored.</summary>
    protected internal abstract void Draw(SKCanvas canvas, Vector2 size);

    internal override void Attach(Node node)
    {
        base.Attach(node);
        node.Graphics = [.. node.Graphics, this];
    }
}
