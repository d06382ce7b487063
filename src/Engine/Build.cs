using Velkor.Engine.Art;
using Velkor.Engine.Input;
using Velkor.Engine.Layout;
using Velkor.Engine.Nodes;
using Velkor.Engine.Text;
using Velkor.Engine.Widgets;

namespace Velkor.Engine;

/// <summary>Factory methods for the nodes and widgets of a template; import them with <c>using static</c>.</summary>
public static class Build
{
    /// <summary>Children from top to bottom, as wide as the column.</summary>
    public static Node Column(params ReadOnlySpan<Node?> children) => Group("Column", new Column(), children);

    /// <summary>Children from left to right, centered on the line.</summary>
    public static Node Row(params ReadOnlySpan<Node?> children) => Group("Row", new Row(), children);

    /// <summary>Children on top of each other, each placed by its anchors.</summary>
    public static Node Stack(params ReadOnlySpan<Node?> children) => Group("Stack", new Stack(), children);

    /// <summary>Children in rows of equal cells.</summary>
    public static Node Grid(int columns, params ReadOnlySpan<Node?> children) => Group("Grid", new Grid(columns), children);

    /// <summary>Fills the free space of a row or column.</summary>
    public static Node Spacer() => new("Spacer") { Grow = 1 };

    /// <summary>A gap of fixed size in a row or column.</summary>
    public static Node Space(float size) => new("Space") { PreferredWidth = size, PreferredHeight = size };

    /// <summary>A text with markup tags. For names written by players, see <see cref="Widgets.Label.SetPlain"/>.</summary>
    public static Label Label(string text, TextStyle style) => new Node("Label").Add(new Label { Text = text, Style = style });

    public static Image Image(Picture? picture) => new Node("Image").Add(new Image { Picture = picture });

    /// <summary>A picture of this width in world units. It keeps its aspect ratio.</summary>
    public static Image Sprite(Picture picture, float width) => Image(picture).Size(width, width * picture.Size.Y / picture.Size.X);

    /// <summary>Turns a node into a button.</summary>
    public static Button Button(IHasNode look, Action? clicked = null)
    {
        var button = look.Node.Add(new Button());
        if (clicked is not null) button.Clicked += clicked;
        return button;
    }

    public static TextField TextField(string placeholder, TextStyle style) =>
        new Node("TextField").Add(new TextField { Placeholder = placeholder, Style = style });

    /// <summary>Scrolls content that is larger than its node.</summary>
    public static ScrollArea Scroll(Node content, DragAxis axis = DragAxis.Vertical)
    {
        var node = new Node("Scroll");
        content.SetParent(node);
        return node.Add(new ScrollArea { Content = content, Axis = axis });
    }

    /// <summary>A virtualized list, which builds only the visible rows.</summary>
    public static ListView List(float gap = 0, Edges padding = default)
    {
        var scroll = Scroll(new Node("Rows"));
        return scroll.Node.Add(new ListView { Scroll = scroll, Gap = gap, Padding = padding });
    }

    static Node Group(string name, LayoutGroup group, ReadOnlySpan<Node?> children)
    {
        var node = new Node(name);
        node.Add(group);
        foreach (var child in children) child?.SetParent(node);
        return node;
    }
}
