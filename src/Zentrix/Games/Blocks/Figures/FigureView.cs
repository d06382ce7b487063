using System.Numerics;
using Velkor.Engine.World;
using Velkor.Zentrix.Games.Blocks.Playfield;
using Velkor.Zentrix.Games.Blocks.Rules;

namespace Velkor.Zentrix.Games.Blocks.Figures;

/// <summary>A figure that lies in its slot or is being dragged.</summary>
public sealed class FigureView(BlocksGame game, int slot) : SlotView(game, slot)
{
    static readonly Vector2 ShadowOffset = new(0.05f, -0.35f);

    readonly List<BlockView> _blocks = [];

    // Makes the dragged figure seem to float above the field.
    Node? _shadow;

    public FigureData Data { get; private set; } = null!;

    protected override float DragStateScale => 1;

    public void Show(FigureData figure)
    {
        Data = figure;
        foreach (var block in _blocks) block.Node.Destroy();
        _blocks.Clear();
        _shadow?.Destroy();
        _shadow = new Node("Shadow") { Active = false, Parent = VisibleNode };
        foreach (var cell in figure.Cells)
            new Node("Shadow") { SizeDelta = new(2), Position = OffsetOf(cell) + ShadowOffset, Parent = _shadow }
                .Add(new Image { Picture = Shapes.Glow, Color = Palette.Deep.WithAlpha(0.55f) });
        foreach (var cell in figure.Cells)
        {
            var block = new BlockView(figure.BlocksData[cell.X, cell.Y]!, VisibleNode, OffsetOf(cell));
            block.SetSprite(Game.Config.FindBlock(block.BlockData.Id).Sprite);
            _blocks.Add(block);
        }
        Update();
        Appear();
    }

    /// <summary>Makes the figure pale if it fits nowhere.</summary>
    public void Update()
    {
        var alpha = Data is null || Game.Field.CanPlaceFigure(Data) ? 1 : 0.4f;
        foreach (var block in _blocks) block.Alpha = alpha;
    }

    /// <summary>The world position of a cell of the dragged figure.</summary>
    public Vector2 PositionOf(Cell cell) => CurrentPosition + OffsetOf(cell);

    /// <summary>The world position where the player sees the cell, since the figure may still be moving.</summary>
    public Vector2 VisiblePositionOf(Cell cell) => VisibleNode.WorldPosition + OffsetOf(cell);

    protected override void OnTaken()
    {
        _shadow!.Active = true;
        Game.Tutorial?.HideHand();
    }

    protected override void OnDragged() => Game.FigureDragAndDrop.Drag(this);

    protected override bool TryUse()
    {
        _shadow!.Active = false;
        if (Game.FigureDragAndDrop.Drop(this)) return true;
        Game.Tutorial?.ShowHand();
        return false;
    }

    Vector2 OffsetOf(Cell cell) => new(cell.X - (Data.Width - 1) / 2f, cell.Y - (Data.Height - 1) / 2f);
}
