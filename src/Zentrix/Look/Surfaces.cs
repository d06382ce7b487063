using Velkor.Engine.Drawing;

namespace Velkor.Zentrix.Look;

/// <summary>The styles of panels and buttons: chunky and rounded, lit from above, with a soft shadow below.</summary>
public static class Surfaces
{
    static readonly Shadow Soft = new(Palette.Deep.WithAlpha(0.45f), 14, 28);
    static readonly Shadow Near = new(Palette.Deep.WithAlpha(0.4f), 8, 14);

    public static readonly PanelStyle Card = new()
    {
        Fill = Gradient.Down(Palette.CardLight, Palette.Card),
        Radius = CornerRadius.Card,
        UpperEdge = new(Color.White.WithAlpha(0.16f), 4, 2),
        Shadow = Soft,
    };

    /// <summary>A card on a card.</summary>
    public static readonly PanelStyle Raised = new()
    {
        Fill = Gradient.Down(Palette.Edge, Palette.CardLight),
        Radius = CornerRadius.Small,
        UpperEdge = new(Color.White.WithAlpha(0.18f), 3, 2),
        Shadow = Near,
    };

    /// <summary>A recessed surface for text fields, tracks and values.</summary>
    public static readonly PanelStyle Well = new()
    {
        Fill = Palette.Deep.WithAlpha(0.55f),
        Radius = CornerRadius.Small,
        UpperEdge = new(Palette.Deep.WithAlpha(0.5f), 5, 6),
        LowerEdge = new(Color.White.WithAlpha(0.07f), 3, 1),
    };

    public static readonly PanelStyle Row = new()
    {
        Fill = Palette.Card,
        Radius = CornerRadius.Small,
        UpperEdge = new(Color.White.WithAlpha(0.1f), 3, 2),
    };

    /// <summary>The player's own row in a list.</summary>
    public static readonly PanelStyle OwnRow = new()
    {
        Fill = Gradient.Down(Palette.Violet, Palette.Edge),
        Radius = CornerRadius.Small,
        UpperEdge = new(Color.White.WithAlpha(0.35f), 4, 2),
        Shadow = Near,
    };

    /// <summary>The row of a player who hasn't joined yet.</summary>
    public static readonly PanelStyle FreeRow = new()
    {
        Fill = Palette.Night,
        Radius = CornerRadius.Small,
        BorderColor = Palette.Edge.WithAlpha(0.5f),
        BorderWidth = 3,
    };

    /// <summary>The price on a button.</summary>
    public static readonly PanelStyle PriceTag = new() { Fill = Palette.OnGold, Radius = Corners.Full };

    /// <summary>The track of a switch; its state sets the color.</summary>
    public static readonly PanelStyle Track = Well with { Fill = Color.White, Radius = Corners.Full };

    public static readonly PanelStyle Knob = new()
    {
        Fill = Gradient.Down(Color.White, Palette.Soft),
        Radius = Corners.Full,
        Shadow = Near,
    };

    /// <summary>The bar along the lower edge of the screen.</summary>
    public static readonly PanelStyle BottomBar = new()
    {
        Fill = Gradient.Down(Palette.Card, Palette.Night),
        Radius = Corners.Top(CornerRadius.Card),
        UpperEdge = new(Color.White.WithAlpha(0.14f), 4, 2),
        Shadow = new(Palette.Deep.WithAlpha(0.5f), -10, 30),
    };

    public static readonly PanelStyle Gold = ButtonStyle(Palette.GoldLight, Palette.Gold, Palette.GoldDark);
    public static readonly PanelStyle Violet = ButtonStyle(Palette.Violet, Palette.Edge, Palette.CardLight);
    public static readonly PanelStyle Teal = ButtonStyle(Palette.Teal, Palette.TealDark, Color.Parse("#08686A"));
    public static readonly PanelStyle Coral = ButtonStyle(Palette.CoralLight, Palette.Coral, Palette.CoralDark);
    public static readonly PanelStyle Green = ButtonStyle(Palette.Green, Color.Parse("#1F8A45"), Color.Parse("#14642F"));

    /// <summary>A button: light at the top, with a thick, darker lower edge.</summary>
    public static PanelStyle ButtonStyle(Color light, Color middle, Color edge) => new()
    {
        Fill = Gradient.Down(light, middle),
        Radius = CornerRadius.Button,
        UpperEdge = new(Color.White.WithAlpha(0.45f), 5, 2),
        LowerEdge = new(edge, 12),
        Shadow = Near,
    };
}
