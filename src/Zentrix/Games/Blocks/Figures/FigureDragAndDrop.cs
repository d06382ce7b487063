using Velkor.Zentrix.Games.Blocks.Playfield;
using Velkor.Zentrix.Games.Blocks.Rules;
using Velkor.Zentrix.Settings;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Games.Blocks.Figures;

/// <summary>
/// Handles dragging and dropping of a figure: previews where it would land, then places it and clears the lines that it completes.
/// </summary>
sealed class FigureDragAndDrop(BlocksGame game)
{
    /// <summary>Indexed by the number of cleared lines; higher counts use the last entry.</summary>
    static readonly string?[] PraiseTerms =
        [null, null, "Blocks/Message.Good", "Blocks/Message.Great", "Blocks/Message.Great", "Blocks/Message.Excellent"];

    Cell? _preview;

    FieldView View => game.Scene.FieldView;

    public void Drag(FigureView figure) => ShowPreview(figure.Data, TargetOf(figure));

    /// <summary>Returns false if the figure can't be placed there; it then stays in its slot.</summary>
    public bool Drop(FigureView figure)
    {
        ShowPreview(figure.Data, null);
        if (game.IsLocked || TargetOf(figure) is not { } anchor) return false;

        var points = Placement.Place(game.Field, figure.Data, anchor);
        View.Land(figure, anchor);
        game.Host.AddPoints(points);
        game.Haptics.Play(HapticType.LightImpact);
        game.Use(figure.Data);
        ClearLines(figure);
        return true;
    }

    /// <summary>Returns the cell where the figure would land, or null if it can't be placed there.</summary>
    Cell? TargetOf(FigureView figure)
    {
        var anchor = View.GetFigureProjection(figure);
        if (game.Tutorial is { } tutorial) anchor = tutorial.Snap(anchor);
        return anchor is { } target && game.Field.CanPlaceFigureAt(figure.Data, target) ? target : null;
    }

    void ShowPreview(FigureData figure, Cell? anchor)
    {
        if (anchor == _preview) return;
        _preview = anchor;
        View.Refresh();
        if (anchor is not { } corner) return;

        // Lines that would be cleared take the figure's color; diamonds keep theirs.
        var lines = game.Field.GetFullLineCellsWith(figure, corner);
        foreach (var cell in lines)
            if (game.Field[cell].Type != BlockType.Diamond) View[cell].SetSprite(SpriteOf(figure.MainBlockId));
        View.Highlight(lines);
        foreach (var cell in figure.Cells)
        {
            var block = View[corner + cell];
            block.SetSprite(SpriteOf(figure.BlocksData[cell.X, cell.Y]!.Id), alpha: 0.9f);
            block.Glow = 1;
        }
    }

    void ClearLines(FigureView figure)
    {
        var lines = LineClearing.Clear(game.Field, game.Config);
        App.Sounds.PlayOnce(Clips.BlockDrop);
        View.Burst(lines.Blocks, figure.CurrentPosition, SpriteOf(figure.Data.MainBlockId));
        var combo = game.Scene.Combo;
        if (lines.Points == 0)
        {
            combo.Fail();
            return;
        }

        game.LinesCleared += lines.Count;
        for (var i = 0; i < lines.Count; i++) game.Haptics.Play(HapticType.LightImpact);
        var praise = PraiseTerms[Math.Min(lines.Count, PraiseTerms.Length - 1)];
        game.PendingPoints.Add(lines.Points, lines.Blocks, praise is null ? "" : Translate(praise), figure.CurrentPosition);
        App.Sounds.PlayOnce(Clips.LineClear[(int)Math.Min(combo.Series, Clips.LineClear.Count - 1)]);
        if (lines.Count > 1) App.Sounds.PlayOnce(Clips.ManyLines[Math.Min(lines.Count - 1, Clips.ManyLines.Count) - 1]);
    }

    Engine.Art.Picture? SpriteOf(int id) => game.Config.FindBlock(id).Sprite;
}
