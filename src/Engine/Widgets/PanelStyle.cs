using Velkor.Engine.Drawing;

namespace Velkor.Engine.Widgets;

/// <summary>
/// How a <see cref="Panel"/> looks. A card stands out with light along its upper edge and a shadow below; a well lies
/// deeper with a shadow along its upper edge and light along the lower one.
/// </summary>
public sealed record PanelStyle
{
    public Gradient Fill { get; init; } = Color.Clear;

    public Corners Radius { get; init; }

    /// <summary>Falls on what lies below.</summary>
    public Shadow Shadow { get; init; }

    /// <summary>Inside, along the upper edge.</summary>
    public Shadow UpperEdge { get; init; }

    /// <summary>Inside, along the lower edge.</summary>
    public Shadow LowerEdge { get; init; }

    public Color BorderColor { get; init; }

    public float BorderWidth { get; init; }

    /// <summary>The same with ends as round as they can be: a circle, if it is as wide as high.</summary>
    public PanelStyle Rounded => this with { Radius = Corners.Full };

    /// <summary>The same without the thickness that the lower edge gives it.</summary>
    public PanelStyle Flat => this with { LowerEdge = default };

    public static implicit operator PanelStyle(Color fill) => new() { Fill = fill };

    public static implicit operator PanelStyle(Gradient fill) => new() { Fill = fill };
}
