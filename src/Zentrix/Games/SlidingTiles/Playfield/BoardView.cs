/*
 * Mirrors the simulated board as tile views, driven by its events. The constructor draws the tiles
 * that are already there, then subscribes; from then on, each slide, merge and new tile updates an
 * array of views indexed by cell. That array must stay in step with the board's numbers, because
 * the handlers look up the views by the cells that an event names.
 */
using System.Numerics;
using Velkor.Engine.World;
using Velkor.Zentrix.Games.SlidingTiles.Rules;

namespace Velkor.Zentrix.Games.SlidingTiles.Playfield;

sealed class BoardView : Component
{
    /// <summary>
    /// Each tile brings one gap, and the extra one closes the far edge.
    /// </summary>
    public const float Size = Board.Side * Distance + Spacing.Small;

    const float Distance = TileView.Size + Spacing.Small;

    readonly TileView?[,] _tiles = new TileView?[Board.Side, Board.Side];
    readonly Node _tilesRoot = new Node("Tiles").Fill();
    readonly Particles _sparks = new() { Style = ParticleStyles.Sparks(TileView.Size * 0.8f, Palette.White, Palette.GoldLight, Palette.Soft) };

    public BoardView(Board board)
    {
        var cells = new Node("Cells").Fill();
        foreach (var cell in Board.Cells)
        {
            var well = Stack().Size(TileView.Size, TileView.Size).On(Surfaces.Well with { Radius = CornerRadius.Button });
            well.AnchoredPosition = CenterOf(cell);
            well.SetParent(cells);
            // The first tiles were added in the board's constructor, before anything could
            // subscribe to its events.
            if (board[cell] != 0) Add(cell, board[cell]);
        }

        Stack(cells, _tilesRoot, new Node("Sparks").With(_sparks)).Size(Size, Size).On(Surfaces.Card with { Radius = CornerRadius.Popup }).Named("Board").Add(this);
        board.Appeared += cell => Add(cell, board[cell]);
        board.Slid += Slide;
        board.Merged += Merge;
    }

    /// <summary>The center of a cell, relative to the center of the board.</summary>
    public static Vector2 CenterOf(Cell cell) => (new Vector2(cell.X, cell.Y) - new Vector2((Board.Side - 1) / 2f)) * Distance;

    void Add(Cell cell, int number)
    {
        var tile = _tiles[cell.X, cell.Y] = _tilesRoot.Instantiate(() => new TileView(number));
        tile.Node.AnchoredPosition = CenterOf(cell);
        tile.Appear();
    }

    void Slide(Cell from, Cell to)
    {
        // The board raises this after it has found the target cell empty, so no view is
        // overwritten.
        var tile = _tiles[from.X, from.Y]!;
        (_tiles[from.X, from.Y], _tiles[to.X, to.Y]) = (null, tile);
        tile.Slide(to);
    }

    void Merge(Merge merge)
    {
        var (moved, grown) = (_tiles[merge.From.X, merge.From.Y]!, _tiles[merge.To.X, merge.To.Y]!);
        // The view in the target cell stays and takes the new number, so just the origin has to be
        // cleared.
        _tiles[merge.From.X, merge.From.Y] = null;
        // The moving tile slides behind the one that it merges into.
        moved.Node.SendToBack();
        moved.Slide(merge.To);
        // Lives exactly as long as its slide takes, and so vanishes when it arrives.
        moved.Node.Destroy(afterSeconds: Board.SecondsPerCell);
        grown.Merge(merge.Number);
        _sparks.Node.AnchoredPosition = CenterOf(merge.To);
        _sparks.Emit(merge.IsRecord ? 24 : 8);
    }
}
