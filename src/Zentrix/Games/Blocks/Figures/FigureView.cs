using System.Numerics;
using Velkor.Zentrix.Games.Blocks.Playfield;
using Velkor.Zentrix.Games.Blocks.Rules;

namespace Velkor.Zentrix.Games.Blocks.Figures;

/// <summary>A figure in its slot, or in the player's hand.</summary>
public sealed class FigureView : SlotView
{
    readonly List<BlockView> _blocks = [];

    public FigureData FigureData { get; private set; } = null!;

    protected override float DragStateScale => 1;

    public void SetFigureData(FigureData figure, int slot)
    {
        FigureData = figure;
        UpdateBlocks();
        PlaySpawnAnimation(slot);
    }

    /// <summary>A figure that fits nowhere is pale.</summary>
    public void SetTransparency(bool isPale)
    {
        foreach (var block in _blocks) block.SetTransparency(isPale);
    }

    /// <summary>Where this cell of the held figure is in the world.</summary>
    public Vector2 PositionOf(Cell cell) => CurrentPosition + OffsetOf(cell);

    /// <summary>Where the player sees it.</summary>
    public Vector2 SeenPositionOf(Cell cell) => Shown.WorldPosition + OffsetOf(cell);

    protected override void OnCtxSet() => Node.Own(Ctx.OnPlaceFigureSuccess.Subscribe((figure, success) =>
    {
        if (success && figure == this) Node.Active = false;
    }));

    protected override void OnTaken() => Ctx.OnTakeFigure.Notify(this, CurrentPosition);

    protected override void OnDragged() => Ctx.OnDragFigure.Notify(this, CurrentPosition);

    protected override void OnPlaced(Vector2 position) => Ctx.OnPlaceFigure.Notify(this, position);

    Vector2 OffsetOf(Cell cell) => new(cell.X - (FigureData.Width - 1) / 2f, cell.Y - (FigureData.Height - 1) / 2f);

    void UpdateBlocks()
    {
        foreach (var block in _blocks) block.Node.Destroy();
        _blocks.Clear();
        foreach (var cell in FigureData.Cells)
        {
            var block = new BlockView(FigureData.BlocksData[cell.X, cell.Y]!, Shown, OffsetOf(cell));
            block.SetSprite(Ctx.Config.FindBlock(block.BlockData.Id).Sprite);
            _blocks.Add(block);
        }
    }
}
