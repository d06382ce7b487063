using Velkor.Engine.Drawing;

namespace Velkor.Engine.Widgets;

/// <summary>
/// The style of a <see cref="Panel"/>. Cards look raised, with light along the upper edge and a shadow below. Wells look sunken, with a
/// shadow along the upper edge and light along the lower one.
/// </summary>
public sealed record PanelStyle
{
    public Gradient Fill { get; init; } = Color.Clear;

    public Corners Radius { get; init; }

    /// <summary>The drop shadow behind the panel.</summary>
    public Shadow Shadow { get; init; }

    /// <summary>An inner shadow or light along the upper edge.</summary>
    public Shadow UpperEdge { get; init; }

    /// <summary>An inner shadow or light along the lower edge.</summary>
    public Shadow LowerEdge { get; init; }

    public Color BorderColor { get; init; }

    public float BorderWidth { get; init; }

    /// <summary>This style with fully round ends. A square panel becomes a circle.</summary>
    public PanelStyle Rounded => this with { Radius = Corners.Full };

    /// <summary>This style without the lower edge, which makes a panel look thick.</summary>
    public PanelStyle Flat => this with { LowerEdge = default };

    public static implicit operator PanelStyle(Color fill) => new() { Fill = fill };

    public static implicit operator PanelStyle(Gradient fill) => new() { Fill = fill };
}
