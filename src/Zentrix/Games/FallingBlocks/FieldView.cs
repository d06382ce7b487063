using System.Numerics;
using Velkor.Engine.Drawing;
using Velkor.Engine.Tweens;
using Velkor.Engine.World;
using Velkor.Framework.Pools;
using Velkor.Zentrix.Games.FallingBlocks.Rules;

namespace Velkor.Zentrix.Games.FallingBlocks;

/// <summary>Shows the tower, the falling piece, and the ghost piece that marks where it will land.</summary>
sealed class FieldView : Component
{
    public const float CellSize = 72;
    public const float Width = Field.Width * CellSize;
    public const float Height = Field.Height * CellSize;

    const float FrameWidth = 6;

    // A row bursts from left to right.
    const float BurstDelay = 0.02f;
    const float BurstSeconds = 0.2f;
    const float SinkSeconds = 0.4f;
    const float TrailSeconds = 0.5f;

    readonly Tower _tower;
    readonly Image?[,] _blocks = new Image?[Field.Width, Field.Height];
    readonly Panel _frame = new() { Style = Palette.Deep };
    readonly Node _content = Layer("Content");
    readonly Node _trails = Layer("Trails");
    readonly Node _blocksRoot = Layer("Blocks");
    readonly ObjectPool<Image> _pool;
    readonly Image[] _ghost;
    readonly Image[] _piece;
    readonly Particles _sparks = new() { Style = ParticleStyles.Sparks(CellSize, Palette.White, Palette.GoldLight, Palette.Soft) };
    Piece? _shown;

    public FieldView(Tower tower)
    {
        _tower = tower;
        _pool = new(CreateBlock, _blocksRoot, 0);
        var ghost = Layer("Ghost");
        var piece = Layer("Piece");
        (_ghost, _piece) = (CreateBlocks(ghost), CreateBlocks(piece));
        foreach (var block in _ghost) block.Picture = Pictures.Find("FallingBlocks/landing-place");
        Stack(Image(Pictures.Find("FallingBlocks/field")).Fill(), _trails, ghost, _blocksRoot, piece, new Node("Sparks").With(_sparks)).Fill().SetParent(_content);
        Stack(new Node("Frame").Fill(-FrameWidth).With(_frame), _content).Size(Width, Height).Named("Field").Add(this);
        foreach (var cell in Field.Cells)
            if (tower.Field[cell] is { } kind) _blocks[cell.X, cell.Y] = Take(kind, cell);
        tower.Landed += Land;
        tower.LevelReached += ShowLevel;
        ShowLevel();
    }

    /// <summary>The center of a cell, relative to the center of the field.</summary>
    public static Vector2 CenterOf(Cell cell) => (new Vector2(cell.X, cell.Y) + new Vector2(0.5f) - new Vector2(Field.Width, Field.Height) / 2) * CellSize;

    public Vector2 ScreenPositionOf(Cell cell) => _blocksRoot.LocalToWorld(CenterOf(cell));

    protected override void OnLateUpdate()
    {
        if (_shown == _tower.Piece || _tower.IsOver) return;
        _shown = _tower.Piece;
        foreach (var block in _piece) block.Picture = FallingBlocksArt.PictureOf(_tower.Piece.Kind);
        foreach (var block in _ghost) block.Color = FallingBlocksArt.ColorOf(_tower.Piece.Kind);
        Place(_piece, _tower.Piece);
        Place(_ghost, _tower.Field.Drop(_tower.Piece));
    }

    static Node Layer(string name) => new Node(name).Fill();

    static Image CreateBlock() => Image(null).Size(CellSize, CellSize);

    static Image[] CreateBlocks(Node parent) => [.. Enumerable.Range(0, 4).Select(_ => parent.Instantiate(CreateBlock))];

    /// <summary>Places the blocks of a piece, and hides those above the field.</summary>
    static void Place(Image[] blocks, Piece piece)
    {
        foreach (var (block, cell) in blocks.Zip(piece.Cells))
        {
            block.Node.Active = Field.Contains(cell);
            block.Node.AnchoredPosition = CenterOf(cell);
        }
    }

    void ShowLevel() => _frame.Style = new()
    {
        Fill = Palette.Deep,
        Radius = CornerRadius.Small / 2 + FrameWidth,
        BorderColor = FallingBlocksArt.ColorOf(_tower.LevelNumber),
        BorderWidth = FrameWidth,
        Shadow = new(FallingBlocksArt.ColorOf(_tower.LevelNumber).WithAlpha(0.35f), 0, 30),
    };

    void Land(Landing landing)
    {
        _shown = null;
        foreach (var block in _piece.Concat(_ghost)) block.Node.Active = false;
        foreach (var cell in landing.Piece.Cells.Where(Field.Contains))
        {
            // At the top, a new piece can overlap existing blocks.
            if (_blocks[cell.X, cell.Y] is { } covered) _pool.ReturnItem(covered);
            _blocks[cell.X, cell.Y] = Take(landing.Piece.Kind, cell);
        }

        if (landing.DroppedRows > 0) ShowDrop(landing);
        foreach (var y in landing.ClearedRows) Burst(y);
        if (landing.ClearedRows.Count > 0) Sink(landing.ClearedRows);
    }

    Image Take(PieceKind kind, Cell cell)
    {
        var block = _pool.GetItem();
        block.Picture = FallingBlocksArt.PictureOf(kind);
        (block.Node.AnchoredPosition, block.Node.Scale, block.Node.Active) = (CenterOf(cell), Vector2.One, true);
        return block;
    }

    /// <summary>Leaves a trail of light and shakes the field.</summary>
    void ShowDrop(Landing landing)
    {
        var light = FallingBlocksArt.ColorOf(_tower.LevelNumber);
        foreach (var column in landing.Piece.Cells.GroupBy(cell => cell.X))
        {
            var top = CenterOf(new(column.Key, column.Max(cell => cell.Y)));
            var length = landing.DroppedRows * CellSize;
            var trail = _trails.AddChild("Trail");
            (trail.SizeDelta, trail.AnchoredPosition) = (new(CellSize, length), top + new Vector2(0, length / 2));
            var fade = new FadeGroup();
            trail.With(fade).On(Gradient.Down(light.WithAlpha(0), light.WithAlpha(0.45f)));
            fade.FadeTo(0, TrailSeconds).OnComplete(trail.Destroy);
        }

        App.Tweens.Kill(_content);
        _content.Sequence().Append(_content.MoveYTo(-10, 0.04f)).Append(_content.MoveYTo(0, 0.16f).Ease(Ease.OutBack));
    }

    void Burst(int y)
    {
        for (var x = 0; x < Field.Width; x++)
        {
            if (_blocks[x, y] is not { } block) continue;
            _blocks[x, y] = null;
            var position = CenterOf(new(x, y));
            App.Tweens.Kill(block);
            block.Node.AnchoredPosition = position;
            block.Sequence()
                .Interval(x * BurstDelay)
                .Call(() =>
                {
                    block.Picture = Pictures.Find("FallingBlocks/light");
                    _sparks.Node.AnchoredPosition = position;
                    _sparks.Emit(4);
                })
                .Append(block.ScaleTo(0.1f, BurstSeconds).Ease(Ease.InQuad))
                .OnComplete(() => _pool.ReturnItem(block));
        }
    }

    /// <summary>Moves down all blocks above the cleared rows.</summary>
    void Sink(IReadOnlyList<int> rows)
    {
        for (var y = rows[0] + 1; y < Field.Height; y++)
        {
            var lower = y - rows.Count(row => row < y);
            for (var x = 0; x < Field.Width; x++)
            {
                if (_blocks[x, y] is not { } block) continue;
                (_blocks[x, y], _blocks[x, lower]) = (null, block);
                App.Tweens.Kill(block);
                block.MoveTo(CenterOf(new(x, lower)), SinkSeconds).Ease(Ease.OutBounce);
            }
        }
    }
}
