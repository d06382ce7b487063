using Velkor.Zentrix.Games.Blocks.Rules;

namespace Velkor.Zentrix.Games.Blocks.Figures;

/// <summary>The row of slots below the field; each can show a figure or a bonus.</summary>
public sealed class SlotsPanel : Component
{
    const float SlotWidth = (float)Field.Side / Slots.Count;

    public SlotsPanel(BlocksGame game)
    {
        new Node("Slots").Add(this);
        new Node("Tray") { SizeDelta = new(Field.Side + 0.32f, 2.84f), Position = new(Field.Side / 2f, 0), Parent = Node }
            .Add(new Image { Picture = Pictures.Find("Blocks/tray") });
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

    /// <summary>Drops the item that is being dragged.</summary>
    public void Release()
    {
        foreach (var figure in Figures) figure.Release();
        foreach (var bonus in Bonuses) bonus.Release();
    }

    void Place(SlotView view, int slot)
    {
        view.Node.Position = new(SlotWidth * (slot + 0.5f), 0);
        view.Node.SetParent(Node);
    }
}
