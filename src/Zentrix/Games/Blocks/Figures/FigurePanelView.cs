/*
 * Builds the tray and, for each slot, a figure view and a bonus view at the same place. Call
 * SetCtx once, before either array is used: the entries are null until then, and a second call
 * would add another set of nodes.
 */
using Velkor.Zentrix.Games.Blocks.Rules;

namespace Velkor.Zentrix.Games.Blocks.Figures;

/// <summary>The row of slots below the field; each can show a figure or a bonus.</summary>
public sealed class FigurePanelView : BaseViewBehaviour
{
    /// <summary>
    /// The cast keeps the fraction that a division of whole numbers would drop.
    /// </summary>
    const float SlotWidth = (float)Field.Side / Slots.Count;

    static readonly PanelStyle Tray = new()
    {
        Fill = Palette.Deep.WithAlpha(0.35f),
        Radius = 0.4f,
        UpperEdge = new(Palette.Deep.WithAlpha(0.5f), 0.04f, 0.05f),
        LowerEdge = new(Palette.White.WithAlpha(0.07f), 0.025f),
    };

    public FigureView[] FigureViews { get; } = new FigureView[Slots.Count];

    public BonusView[] BonusViews { get; } = new BonusView[Slots.Count];

    public void SetCtx(BlocksCtx ctx)
    {
        new Node("Tray") { SizeDelta = new(Field.Side + 0.32f, 2.84f), Position = new(Field.Side / 2f, 0), Parent = Node }.Add(new Panel { Style = Tray });
        for (var slot = 0; slot < Slots.Count; slot++)
        {
            FigureViews[slot] = AddSlot(new FigureView(), slot);
            BonusViews[slot] = AddSlot(new BonusView(), slot);
            // Follows AddSlot, so the views already sit on their nodes when they get the context.
            FigureViews[slot].SetCtx(ctx);
            BonusViews[slot].SetCtx(ctx);
        }
    }

    /// <summary>
    /// Positions count from the left end of the row, and the half centers a view in its slot: slot
    /// 0 lies at 0.5 widths, slot 1 at 1.5.
    /// </summary>
    T AddSlot<T>(T view, int slot) where T : Component =>
        new Node($"{typeof(T).Name}[{slot}]") { Position = new(SlotWidth * (slot + 0.5f), 0), Parent = Node }.Add(view);
}
