using System.Numerics;
using SkiaSharp;
using Velkor.Engine.Nodes;

namespace Velkor.Engine.Drawing;

/// <summary>A component that draws something in its node's rectangle.</summary>
public abstract class Graphic : Component
{
    /// <summary>The tint; its alpha makes the graphic see-through.</summary>
    public Color Color { get; set => Change(ref field, value); } = Color.White;

    /// <summary>How many pixels of the screen one unit of the node takes; what is drawn ahead is drawn for them.</summary>
    protected float PixelScale
    {
        get
        {
            var node = Node;
            while (node is { SeenBy: null }) node = node.Parent;
            return App.Screen.PixelScale * (node?.SeenBy?.WorldToNode.M11 ?? 1);
        }
    }

    /// <summary>Draws with the origin in the upper left corner and y pointing down; the matrix may be left changed.</summary>
    protected internal abstract void Draw(SKCanvas canvas, Vector2 size);

    internal override void Attach(Node node)
    {
        base.Attach(node);
        node.Graphics = [.. node.Graphics, this];
    }
}
