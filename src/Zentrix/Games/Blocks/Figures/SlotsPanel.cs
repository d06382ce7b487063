using System.Numerics;
using Velkor.Engine.Drawing;
using Velkor.Zentrix.Games.Blocks.Rules;

namespace Velkor.Zentrix.Games.Blocks.Figures;

/// <summary>The row of slots below the field; each can show a figure or a bonus.</summary>
public sealed class SlotsPanel : Component
{
    const float SlotWidth = (float)Field.Side / Slots.Count;

    const float Height = 2.84f;
    const float Edge = 0.16f;

    static readonly PanelStyle Tray = new()
    {
        Fill = Gradient.Down(Palette.Card, Color.Parse("#231B62")),
        Radius = 0.4f,
        UpperEdge = new(Palette.White.WithAlpha(0.16f), 0.03f, 0.02f),
        Shadow = new(Palette.Deep.WithAlpha(0.5f), 0.1f, 0.2f),
    };

    static readonly PanelStyle Well = new()
    {
        Fill = Gradient.Down(Palette.Deep, Palette.Night),
        Radius = 0.3f,
        UpperEdge = new(Palette.Deep, 0.05f, 0.06f),
        LowerEdge = new(Palette.White.WithAlpha(0.1f), 0.025f),
    };

    public SlotsPanel(BlocksGame game)
    {
        new Node("Slots").Add(this);
        new Node("Tray") { SizeDelta = new(Field.Side + 2 * Edge, Height), Position = new(Field.Side / 2f, 0), Parent = Node }.Add(new Panel { Style = Tray });
        for (var slot = 0; slot < Slots.Count; slot++)
            new Node("Well") { SizeDelta = new(SlotWidth - Edge / 2, Height - 2 * Edge), Position = PlaceOf(slot), Parent = Node }.Add(new Panel { Style = Well });
        for (var slot = 0; slot < Slots.Count; slot++)
        {
            Place(Figures[slot] = new FigureView(game, slot), slot);
            Place(Bonuses[slot] = new BonusView(game, slot), slot);
        }
    }

    public FigureView[] Figures { get; } = new FigureView[Slots.Count];

    public BonusView[] Bonuses { get; } = new BonusView[Slots.Count];

    /// <summary>Shows which figures still fit.</summary>
    public void Update()
    {
        foreach (var figure in Figures) figure.Update();
    }

    /// <summary>Lets what the player holds fall where it is.</summary>
    public void Release()
    {
        foreach (var figure in Figures) figure.Release();
        foreach (var bonus in Bonuses) bonus.Release();
    }

    void Place(SlotView view, int slot)
    {
        view.Node.Position = PlaceOf(slot);
        view.Node.SetParent(Node);
    }

    static Vector2 PlaceOf(int slot) => new(SlotWidth * (slot + 0.5f), 0);
}
