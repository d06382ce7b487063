using System.Numerics;
using Velkor.Engine.Art;
using Velkor.Engine.Drawing;
using Velkor.Zentrix.Games.Blocks.Figures;
using Velkor.Zentrix.Games.Blocks.Rules;

namespace Velkor.Zentrix.Games.Blocks.Playfield;

/// <summary>Shows the field, with cells of one world unit; the lower left corner of cell (0, 0) is the origin.</summary>
public sealed class FieldView : Component
{
    const float Edge = 0.16f;

    readonly Panel _frame = new() { Style = FrameFor(0) };
    readonly Image _marker = new() { Color = Color.White.WithAlpha(0.6f) };
    readonly List<BlockView> _highlighted = [];
    readonly Field _field;
    readonly GameConfig _config;
    readonly DestroyedBlocksView _destroyedBlocks;

    public FieldView(Field field, GameConfig config, DestroyedBlocksView destroyedBlocks) =>
        (_field, _config, _destroyedBlocks) = (field, config, destroyedBlocks);

    /// <summary>Colors the frame: from violet at 0 to gold at 1.</summary>
    public float ComboProgress
    {
        set => _frame.Style = FrameFor(value);
    }

    public BlockView[,] BlockViews { get; } = new BlockView[Field.Side, Field.Side];

    public BlockView this[Cell cell] => BlockViews[cell.X, cell.Y];

    protected override void OnCreated()
    {
        var middle = new Vector2(Field.Side / 2f);
        new Node("Frame") { SizeDelta = new(Field.Side + 2 * Edge), Position = middle, Parent = Node }.Add(_frame);
        new Node("Well") { SizeDelta = new(Field.Side), Position = middle, Parent = Node }.Add(new Image { Picture = Pictures.Find("Blocks/field") });
        var blocks = Node.AddChild("Blocks");
        foreach (var data in _field.BlocksData)
            BlockViews[data.Cell.X, data.Cell.Y] = new BlockView(data, blocks, CenterOf(data.Cell));

        new Node("Marker") { SizeDelta = Vector2.One, Parent = Node }.Add(_marker);
    }

    public static Vector2 CenterOf(Cell cell) => new(cell.X + 0.5f, cell.Y + 0.5f);

    public BlockView? GetBlockAtPosition(Vector2 worldPoint)
    {
        var cell = new Cell((int)MathF.Floor(worldPoint.X), (int)MathF.Floor(worldPoint.Y));
        return Field.Contains(cell) ? this[cell] : null;
    }

    /// <summary>
    /// Returns the cell where the lower left corner of the figure's box would land. Null if the figure's first block is outside the field.
    /// </summary>
    public Cell? GetFigureProjection(FigureView figure)
    {
        var first = figure.Data.Cells[0];
        return GetBlockAtPosition(figure.PositionOf(first))?.BlockData.Cell - first;
    }

    /// <summary>Shows the field without previews.</summary>
    public void Refresh()
    {
        Highlight([]);
        foreach (var block in BlockViews)
        {
            block.SetSprite(SpriteOf(block.BlockData));
            block.Glow = 0;
        }
    }

    /// <summary>Highlights these cells, and no others.</summary>
    public void Highlight(IEnumerable<Cell> cells)
    {
        foreach (var block in _highlighted) block.Glow = 0;
        _highlighted.Clear();
        foreach (var cell in cells) _highlighted.Add(this[cell]);
    }

    /// <summary>Marks a cell with a translucent picture; null removes the mark.</summary>
    public void Mark(Cell? cell, Picture picture)
    {
        _marker.Picture = picture;
        _marker.Enabled = cell is not null;
        if (cell is { } marked) _marker.Node.Position = CenterOf(marked);
    }

    /// <summary>Moves the figure's blocks from where it was dropped into the field.</summary>
    public void Land(FigureView figure, Cell anchor)
    {
        foreach (var cell in figure.Data.Cells)
        {
            var block = this[anchor + cell];
            block.SetSprite(SpriteOf(block.BlockData));
            block.Land(CenterOf(anchor + cell) - figure.VisiblePositionOf(cell));
        }
    }

    /// <summary>Throws the visible block off a cell, after an optional delay.</summary>
    public void Burst(Cell cell, float delay = 0)
    {
        var block = this[cell];
        if (block.Sprite is { } sprite) _destroyedBlocks.Throw(sprite, CenterOf(cell), delay);
        block.SetSprite(null);
    }

    /// <summary>
    /// Throws full lines off the field, starting at the figure that completed them. All blocks except diamonds take its color.
    /// </summary>
    public void Burst(IReadOnlyList<ClearedBlock> lines, Vector2 origin, Picture? color)
    {
        foreach (var line in lines.Chunk(Field.Side)) _destroyedBlocks.Flash(CenterOf(line[0].Cell), CenterOf(line[^1].Cell));
        foreach (var (cell, type) in lines)
        {
            if (type != BlockType.Diamond) this[cell].SetSprite(color);
            Burst(cell, Vector2.Distance(CenterOf(cell), origin) * 0.035f);
        }
    }

    protected override void OnUpdate()
    {
        if (_highlighted.Count == 0) return;
        var glow = 0.8f + 0.2f * (float)Math.Sin(App.Clock.Time * 9);
        foreach (var block in _highlighted) block.Glow = glow;
    }

    static PanelStyle FrameFor(float comboProgress) => new()
    {
        Fill = Color.Parse("#1C1650"),
        Radius = 0.4f,
        BorderColor = Color.Lerp(Palette.Edge, Palette.GoldLight, comboProgress),
        BorderWidth = 0.035f,
        Shadow = new(Color.Lerp(Palette.Violet.WithAlpha(0.28f), Palette.Gold.WithAlpha(0.75f), comboProgress), 0, 0.3f),
    };

    Picture? SpriteOf(BlockData block) => _config.FindBlock(block.Id).Sprite;
}
