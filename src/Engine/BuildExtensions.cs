using System.Numerics;
using Velkor.Engine.Drawing;
using Velkor.Engine.Input;
using Velkor.Engine.Layout;
using Velkor.Engine.Nodes;
using Velkor.Engine.Widgets;

namespace Velkor.Engine;

/// <summary>Fluent setters for building templates. They accept a node, or a component in place of its node.</summary>
public static class BuildExtensions
{
    public static T Named<T>(this T item, string name) where T : IHasNode => Do(item, node => node.Name = name);

    /// <summary>Adds a component, and returns the item instead of the component.</summary>
    public static T With<T>(this T item, Component component) where T : IHasNode => Do(item, node => node.Add(component));

    public static T Hidden<T>(this T item) where T : IHasNode => Do(item, node => node.Active = false);

    public static T Size<T>(this T item, float width, float height) where T : IHasNode => Do(item, node =>
    {
        (node.PreferredWidth, node.PreferredHeight) = (width, height);
        node.SizeDelta = new(width, height);
    });

    public static T Width<T>(this T item, float width) where T : IHasNode => Do(item, node => node.PreferredWidth = width);

    public static T Height<T>(this T item, float height) where T : IHasNode => Do(item, node => node.PreferredHeight = height);

    /// <summary>Takes a share of the free space in its row or column.</summary>
    public static T Grow<T>(this T item, float share = 1) where T : IHasNode => Do(item, node => node.Grow = share);

    /// <summary>Overrides the parent's cross-axis alignment for this node.</summary>
    public static T AlignSelf<T>(this T item, Align align) where T : IHasNode => Do(item, node => node.AlignSelf = align);

    /// <summary>Pins the node's anchor point to the same point of its parent, offset by x and y (up).</summary>
    public static T At<T>(this T item, Vector2 anchor, float x = 0, float y = 0) where T : IHasNode => Do(item, node =>
    {
        node.AnchorMin = node.AnchorMax = node.Pivot = anchor;
        node.AnchoredPosition = new(x, y);
    });

    /// <summary>Like <see cref="At"/>, but ignored by the parent's layout group.</summary>
    public static T Over<T>(this T item, Vector2 anchor, float x = 0, float y = 0) where T : IHasNode =>
        Do(item, node => node.SkipsLayout = true).At(anchor, x, y);

    /// <summary>Fills the parent except for the given edges, and is ignored by its layout group.</summary>
    public static T Fill<T>(this T item, Edges edges = default) where T : IHasNode => Do(item, node =>
    {
        node.SkipsLayout = true;
        (node.AnchorMin, node.AnchorMax) = (Vector2.Zero, Vector2.One);
        node.OffsetMin = new(edges.Left, edges.Bottom);
        node.OffsetMax = new(-edges.Right, -edges.Top);
    });

    /// <summary>Attaches the node to the parent's upper edge, at full width.</summary>
    public static T DockTop<T>(this T item, float height) where T : IHasNode => Dock(item, 1, height);

    /// <summary>Attaches the node to the parent's lower edge, at full width.</summary>
    public static T DockBottom<T>(this T item, float height) where T : IHasNode => Dock(item, 0, height);

    /// <summary>The space between the children.</summary>
    public static T Gap<T>(this T item, float gap) where T : IHasNode => Do(item, node => GroupOf(node).Gap = gap);

    /// <summary>The space around the children.</summary>
    public static T Pad<T>(this T item, Edges padding) where T : IHasNode => Do(item, node => GroupOf(node).Padding = padding);

    /// <summary>Cross-axis alignment of the children of a row or column.</summary>
    public static T Across<T>(this T item, Align align) where T : IHasNode => Do(item, node => LineOf(node).Across = align);

    /// <summary>Main-axis alignment of the children of a row or column.</summary>
    public static T Along<T>(this T item, Align align) where T : IHasNode => Do(item, node => LineOf(node).Along = align);

    /// <summary>Makes the node as high as its content; for nodes that no layout group places.</summary>
    public static T FitHeight<T>(this T item) where T : IHasNode => Do(item, node => GroupOf(node).FitsHeight = true);

    /// <summary>Makes the node as wide as its content; for nodes that no layout group places.</summary>
    public static T FitWidth<T>(this T item) where T : IHasNode => Do(item, node => GroupOf(node).FitsWidth = true);

    /// <summary>Puts a panel behind the content.</summary>
    public static T On<T>(this T item, PanelStyle style) where T : IHasNode => Do(item, node => node.Add(new Panel { Style = style }));

    /// <summary>Multiplies the graphic's colors.</summary>
    public static T Tint<T>(this T graphic, Color color) where T : Graphic
    {
        graphic.Color = color;
        return graphic;
    }

    public static Image Rounded(this Image image, Corners radius)
    {
        image.Radius = radius;
        return image;
    }

    /// <summary>Blocks presses on everything behind it.</summary>
    public static T Covers<T>(this T item) where T : IHasNode => Do(item, node => node.Add(new PointerArea()));

    /// <summary>Clips the children to the node's rectangle.</summary>
    public static T Masked<T>(this T item, float radius = 0) where T : IHasNode =>
        Do(item, node => node.Add(new Mask { Radius = radius }));

    static T Dock<T>(T item, float edge, float height) where T : IHasNode => Do(item, node =>
    {
        node.SkipsLayout = true;
        node.AnchorMin = new(0, edge);
        node.AnchorMax = new(1, edge);
        node.Pivot = new(0.5f, edge);
        node.SizeDelta = new(0, height);
        node.AnchoredPosition = default;
    });

    static LayoutGroup GroupOf(Node node) =>
        node.Group ?? throw new InvalidOperationException($"{node} doesn't lay out its children");

    static Line LineOf(Node node) =>
        node.Group as Line ?? throw new InvalidOperationException($"{node} is neither a row nor a column");

    static T Do<T>(T item, Action<Node> change) where T : IHasNode
    {
        change(item.Node);
        return item;
    }
}
