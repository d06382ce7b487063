using System.Numerics;
using Velkor.Engine.Layout;
using Velkor.Framework.Pools;
using Velkor.Zentrix.Games.Match3.Rules;

namespace Velkor.Zentrix.Games.Match3.Playfield;

/// <summary>The view of the field. Views of removed tiles are pooled and reused.</summary>
public sealed class FieldView : Component
{
    public const float CellSize = 130;
    public const float Size = TileField.Side * CellSize;

    // The margins of the mask around the field. New tiles appear from behind the upper edge; the other sides leave room for tiles that
    // grow.
    const float UpperMargin = 16;
    const float OtherMargin = 80;

    readonly TileView?[,] _tiles = new TileView?[TileField.Side, TileField.Side];
    readonly Node _tilesRoot = new("Tiles") { SizeDelta = new(Size), AnchoredPosition = new(0, (OtherMargin - UpperMargin) / 2), SortsAll = true };
    readonly ObjectPool<TileView> _pool;

    public FieldView()
    {
        _pool = new(() => new(), _tilesRoot, 0);
        var mask = Stack(_tilesRoot).Size(Size + 2 * OtherMargin, Size + OtherMargin + UpperMargin).At(Anchor.Center, 0, (UpperMargin - OtherMargin) / 2).Masked();
        Stack(
            Image(Pictures.Find("Match3/field")).Fill(),
            Frame.Fill(-(990 - Size) / 2),
            mask, Effects).Size(Size, Size).Named("Field").Add(this);
    }

    public Image Frame { get; } = Image(Pictures.Find("Match3/frame"));

    /// <summary>The root of effects in front of the tiles, with the same coordinates.</summary>
    public Node Effects { get; } = new("Effects") { SizeDelta = new(Size) };

    public TileView? this[Cell cell]
    {
        get => _tiles[cell.X, cell.Y];
        set => _tiles[cell.X, cell.Y] = value;
    }

    /// <summary>The center of a cell, relative to the center of the field.</summary>
    public static Vector2 CenterOf(Cell cell) => (new Vector2(cell.X, cell.Y) - new Vector2(TileField.Side / 2)) * CellSize;

    public Vector2 ScreenPositionOf(Cell cell) => Node.LocalToWorld(CenterOf(cell));

    public Vector2 HomeOf(TileView tile) => CenterOf(TileField.Cells.First(cell => this[cell] == tile));

    public Cell CellAt(Vector2 screenPoint)
    {
        var point = Node.ScreenToLocal(screenPoint) / CellSize + new Vector2(TileField.Side / 2f);
        return new((int)MathF.Floor(point.X), (int)MathF.Floor(point.Y));
    }

    public bool Shows(TileField field) => TileField.Cells.All(cell => field.HasMovableTile(cell) ? this[cell]?.Tile == field[cell] : this[cell] is null);

    /// <summary>Shows the field's current state, and stops all animations.</summary>
    public void Show(TileField field)
    {
        foreach (var cell in TileField.Cells)
        {
            if (!field[cell].IsMovable) Discard(cell);
            else if (this[cell] is { } view && view.Tile == field[cell]) view.PlaceAt(CenterOf(cell));
            else
            {
                Discard(cell);
                Put(field[cell], cell);
            }
        }
    }

    public TileView Put(Tile tile, Cell cell) => this[cell] = Create(tile, CenterOf(cell));

    /// <summary>Takes a view from the pool, without assigning it to a cell.</summary>
    public TileView Create(Tile tile, Vector2 position)
    {
        var view = _pool.GetItem();
        view.Tile = tile;
        view.PlaceAt(position);
        view.Node.Active = true;
        return view;
    }

    public TileView? Take(Cell cell)
    {
        var view = this[cell];
        this[cell] = null;
        return view;
    }

    /// <summary>Returns a view to the pool after it has left its cell.</summary>
    public void Discard(TileView view)
    {
        if (!view.Node.Active) return;
        App.Tweens.Kill(view.Node);
        _pool.ReturnItem(view);
    }

    void Discard(Cell cell)
    {
        if (Take(cell) is { } view) Discard(view);
    }
}
