using System.Numerics;
using Velkor.Zentrix.Games.Blocks.Playfield;
using Velkor.Zentrix.Games.Blocks.Rules;

namespace Velkor.Zentrix.Games.Blocks.Figures;

/// <summary>A figure in its slot, or in the player's hand.</summary>
public sealed class FigureView(BlocksGame game, int slot) : SlotView(game, slot)
{
    readonly List<BlockView> _blocks = [];

    public FigureData Data { get; private set; } = null!;

    protected override float DragStateScale => 1;

    public void Show(FigureData figure)
    {
        Data = figure;
        foreach (var block in _blocks) block.Node.Destroy();
        _blocks.Clear();
        foreach (var cell in figure.Cells)
        {
            var block = new BlockView(figure.BlocksData[cell.X, cell.Y]!, Shown, OffsetOf(cell));
            block.SetSprite(Game.Config.FindBlock(block.BlockData.Id).Sprite);
            _blocks.Add(block);
        }
        Update();
        Appear();
    }

    /// <summary>A figure that fits nowhere is pale.</summary>
    public void Update()
    {
        var isPale = Data is not null && !Game.Field.CanPlaceFigure(Data);
        foreach (var block in _blocks) block.SetTransparency(isPale);
    }

    /// <summary>Where this cell of the held figure is in the world.</summary>
    public Vector2 PositionOf(Cell cell) => CurrentPosition + OffsetOf(cell);

    /// <summary>Where the player sees it.</summary>
    public Vector2 SeenPositionOf(Cell cell) => Shown.WorldPosition + OffsetOf(cell);

    protected override void OnTaken() => Game.Lessons?.HideHand();

    protected override void OnDragged() => Game.Figures.Drag(this);

    protected override bool TryUse()
    {
        if (Game.Figures.Drop(this)) return true;
        Game.Lessons?.ShowHand();
        return false;
    }

    Vector2 OffsetOf(Cell cell) => new(cell.X - (Data.Width - 1) / 2f, cell.Y - (Data.Height - 1) / 2f);
}
