/*
 * Draws a preview while a figure is dragged and takes it away on release. Each change restores the
 * view with Refresh and then paints the lines that would go and the figure itself. Only the view
 * is touched; the field keeps its blocks.
 */
using Velkor.Zentrix.Games.Blocks.Playfield;
using Velkor.Zentrix.Games.Blocks.Rules;

namespace Velkor.Zentrix.Games.Blocks.Figures;

/// <summary>Shows where the held figure would land, and which lines would go.</summary>
public sealed class FigurePreviewPm : BaseDisposable
{
    readonly BlocksCtx _ctx;
    Cell? _anchor;

    public FigurePreviewPm(BlocksCtx ctx)
    {
        _ctx = ctx;
        AddUnsafe(ctx.OnDragFigure.Subscribe((figure, _) => Show(figure, FindAnchor(figure))));
        AddUnsafe(ctx.OnPlaceFigure.Subscribe((figure, _) => Show(figure, null)));
    }

    FieldView View => _ctx.Scene.FieldView;

    /// <summary>
    /// Null both without a projection and where the figure doesn't fit, so neither shows a preview.
    /// </summary>
    Cell? FindAnchor(FigureView figure) =>
        View.GetFigureProjection(figure) is { } anchor && _ctx.Field.CanPlaceFigureAtPosition(figure.FigureData, anchor) ? anchor : null;

    void Show(FigureView figure, Cell? anchor)
    {
        // Skips drags that stay on the same cell. The figure isn't compared, so a new one relies
        // on the release having reset the anchor to null.
        if (anchor == _anchor) return;
        _anchor = anchor;
        View.Refresh();
        if (anchor is not { } corner) return;

        // Drawn before the figure, so that cells in both end up with the figure's own pale
        // sprites.
        DrawDestructibleLines(figure.FigureData, corner);
        // Cells count from the figure's corner: (1, 0) with the corner at (3, 4) is drawn at (4,
        // 4).
        foreach (var cell in figure.FigureData.Cells)
            View[corner + cell].SetSprite(SpriteOf(figure.FigureData.BlocksData[cell.X, cell.Y]!.Id), isPale: true);
    }

    /// <summary>They take the figure's colour; diamonds keep their looks.</summary>
    void DrawDestructibleLines(FigureData figure, Cell anchor)
    {
        var cells = _ctx.Field.GetDestroyedLinesBlocksPositionsByFigure(figure, anchor);
        foreach (var cell in cells)
            if (_ctx.Field[cell].Type != BlockType.Diamond) View[cell].SetSprite(SpriteOf(figure.MainBlockId));
        View.Shine(cells);
    }

    Engine.Art.Picture? SpriteOf(int id) => _ctx.Config.FindBlock(id).Sprite;
}
