/*
 * Draws a styled background in two layers: the fill, from a paint kept between frames, and on top
 * of it the shadow, edges and border from the PanelFrame cache. The paint is rebuilt only when the
 * fill, the color or the size differs from what it was prepared for.
 */
using System.Numerics;
using SkiaSharp;
using Velkor.Engine.Drawing;
using Velkor.Engine.Nodes;

namespace Velkor.Engine.Widgets;

/// <summary>A rounded rectangle with a fill, a border and shadows: the background of most widgets.</summary>
public sealed class Panel : Graphic
{
    readonly SKRoundRect _shape = new();
    readonly SKPaint _fill = new() { IsAntialias = true };
    (Gradient, Color, Vector2) _filledFor;

    public required PanelStyle Style
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Redraw();
        }
    }

    /// <summary>
    /// Rounded corners would let the background show through.
    /// </summary>
    internal override bool IsOpaque => Style.Fill.IsOpaque && Style.Radius == default && Color.A >= 1;

    internal override Color OverlayColor => Style.Radius == default && Style.Fill.Single is { } fill ? fill * Color : Color.Clear;

    protected internal override void Draw(SKCanvas canvas, Vector2 size)
    {
        if (size.X <= 0 || size.Y <= 0) return;
        if (!Style.Fill.IsClear) DrawFill(canvas, size);
        // Comes last because the frame's Draw leaves the canvas scaled.
        PanelFrame.Find(Style, size, PixelScale)?.Draw(canvas, size, AlphaPaint.Get(Color.A));
    }

    // The panel is drawn below the node's other graphics.
    internal override void Attach(Node node)
    {
        base.Attach(node);
        // Relies on the base method having added this panel at the end, and moves it to the front.
        node.Graphics = [this, .. node.Graphics[..^1]];
    }

    protected override void OnDestroyed()
    {
        _shape.Dispose();
        _fill.Dispose();
    }

    void DrawFill(SKCanvas canvas, Vector2 size)
    {
        // Gradients are compared by reference, so an equal but new one prepares the paint again.
        if (_filledFor != (Style.Fill, Color, size)) PrepareFill(size);
        Style.Radius.Within(size).ApplyTo(_shape, new(0, 0, size.X, size.Y));
        canvas.DrawRoundRect(_shape, _fill);
    }

    void PrepareFill(Vector2 size)
    {
        _filledFor = (Style.Fill, Color, size);
        var fill = Style.Fill * Color;
        _fill.Shader?.Dispose();
        _fill.Shader = fill.Single is null ? fill.CreateShader(size) : null;
        // White leaves the shader's colors and alpha unchanged; the tint is already in the fill.
        _fill.Color = fill.Single ?? Color.White;
    }
}
