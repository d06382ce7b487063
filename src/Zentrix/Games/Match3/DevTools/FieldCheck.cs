/*
 * Draws a small square on each cell to show where view and simulation differ. It redraws on every
 * update, so differences show up while tiles are still moving, too.
 */
using System.Numerics;
using SkiaSharp;
using Velkor.Engine.Drawing;
using Velkor.Zentrix.Games.Match3.Playfield;
using Velkor.Zentrix.Games.Match3.Rules;

namespace Velkor.Zentrix.Games.Match3.DevTools;

/// <summary>Marks each cell: green if it shows the same tile as the simulation, otherwise red.</summary>
sealed class FieldCheck(Match3Game game) : Graphic
{
    const float MarkSize = FieldView.CellSize * 0.3f;

    readonly SKPaint _paint = new();

    protected override void OnUpdate() => Redraw();

    protected override void Draw(SKCanvas canvas, Vector2 size)
    {
        foreach (var cell in TileField.Cells)
        {
            // Cell positions count from the middle with y upward, but the canvas counts from its
            // corner with y downward.
            var center = size / 2 + FieldView.CenterOf(cell) * new Vector2(1, -1);
            // A cell without a tile view gives null, which doesn't match a tile in the simulation.
            _paint.Color = game.Scene.Field[cell]?.Tile == game.Puzzle.Field[cell] ? Palette.Green : Palette.Coral;
            canvas.DrawRect(SKRect.Create(center.X - MarkSize / 2, center.Y - MarkSize / 2, MarkSize, MarkSize), _paint);
        }
    }

    protected override void OnDestroyed() => _paint.Dispose();
}
