using System.Numerics;
using SkiaSharp;
using Velkor.Engine.Drawing;

namespace Velkor.Engine.Widgets;

/// <summary>
/// A panel's shadow, edges and border as a cached nine-slice image, shared by all panels with this style. Blurring in every frame would be
/// far too slow.
/// </summary>
sealed class PanelFrame
{
    const int Capacity = 200;

    static readonly Dictionary<Key, PanelFrame> Frames = [];
    static readonly SKLatticeRectType[] Hollow = [.. Enumerable.Range(0, 9).Select(i => i == 4 ? SKLatticeRectType.Transparent : default)];

    readonly Key _key;
    readonly int _margin;
    readonly SKImage _image;
    readonly SKLattice _lattice;

    PanelFrame(Key key)
    {
        _key = key;
        _margin = Pixels(key.Shadow.Reach);
        var (width, height) = (key.Width + 2 * _margin, key.Height + 2 * _margin);
        _image = DrawImage(width, height);
        _lattice = new SKLattice
        {
            XDivs = [width / 2, width / 2 + 1], YDivs = [height / 2, height / 2 + 1], RectTypes = Hollow, Colors = new SKColor[9],
        };
    }

    /// <summary>The frame for a panel of this size; null if there is nothing to draw.</summary>
    public static PanelFrame? Find(PanelStyle style, Vector2 size, float scale)
    {
        var inside = Math.Max(style.UpperEdge.Reach, style.LowerEdge.Reach);
        var hasBorder = style.BorderWidth > 0 && style.BorderColor.A > 0;
        if (style.Shadow.Reach <= 0 && inside <= 0 && !hasBorder) return null;

        // Up to this length, the image is as long as the panel. For longer panels, its middle slice is stretched.
        var radius = style.Radius.Within(size);
        var longest = (int)(2 * scale * (radius.Largest + style.Shadow.Blur * 1.5f + inside + style.BorderWidth)) + 3;
        var (width, height) = (Math.Min(longest, (int)MathF.Round(size.X * scale)), Math.Min(longest, (int)MathF.Round(size.Y * scale)));
        if (width <= 0 || height <= 0) return null;

        var key = new Key(
            scale, width, height, radius, style.Shadow, style.UpperEdge, style.LowerEdge, hasBorder ? style.BorderWidth : 0, style.BorderColor);
        if (Frames.TryGetValue(key, out var frame)) return frame;
        if (Frames.Count == Capacity) Clear();
        return Frames[key] = new(key);
    }

    public void Draw(SKCanvas canvas, Vector2 size, SKPaint? paint)
    {
        var end = size * _key.Scale + new Vector2(_margin);
        canvas.Scale(1 / _key.Scale);
        canvas.DrawImageLattice(_image, _lattice, new(-_margin, -_margin, end.X, end.Y), SKFilterMode.Linear, paint);
    }

    static void Clear()
    {
        foreach (var frame in Frames.Values) frame._image.Dispose();
        Frames.Clear();
    }

    int Pixels(float length) => (int)MathF.Ceiling(length * _key.Scale);

    SKImage DrawImage(int width, int height)
    {
        using var bitmap = new SKBitmap(width, height);
        using var canvas = new SKCanvas(bitmap);
        canvas.Translate(_margin, _margin);
        canvas.Scale(_key.Scale);
        using var shape = new SKRoundRect();
        _key.Radius.ApplyTo(shape, new(0, 0, _key.Width / _key.Scale, _key.Height / _key.Scale));

        canvas.Save();
        canvas.ClipRoundRect(shape, SKClipOperation.Difference, antialias: true);
        DrawShadow(canvas, shape);
        canvas.Restore();

        canvas.Save();
        canvas.ClipRoundRect(shape, antialias: true);
        DrawEdge(canvas, shape, _key.UpperEdge, 1);
        DrawEdge(canvas, shape, _key.LowerEdge, -1);
        DrawBorder(canvas, shape);
        canvas.Restore();
        return SKImage.FromBitmap(bitmap);
    }

    void DrawShadow(SKCanvas canvas, SKRoundRect shape)
    {
        using var paint = PaintOf(_key.Shadow);
        canvas.Translate(0, _key.Shadow.Depth);
        canvas.DrawRoundRect(shape, paint);
    }

    /// <summary>An inner shadow: draws the area that the shape uncovers when it is moved away from an edge.</summary>
    static void DrawEdge(SKCanvas canvas, SKRoundRect shape, Shadow edge, int direction)
    {
        if (edge.Reach <= 0) return;
        using var paint = PaintOf(edge);
        using var moved = new SKRoundRect(shape);
        moved.Offset(0, edge.Depth * direction);
        var around = shape.Rect;
        around.Inflate(edge.Reach * 2, edge.Reach * 2);
        using var outside = new SKRoundRect(around);
        canvas.DrawRoundRectDifference(outside, moved, paint);
    }

    void DrawBorder(SKCanvas canvas, SKRoundRect shape)
    {
        if (_key.BorderWidth <= 0) return;
        // The outer half of the line is cut off.
        using var paint = new SKPaint
        {
            IsAntialias = true, Color = _key.BorderColor, Style = SKPaintStyle.Stroke, StrokeWidth = 2 * _key.BorderWidth,
        };
        canvas.DrawRoundRect(shape, paint);
    }

    static SKPaint PaintOf(Shadow shadow)
    {
        var paint = new SKPaint { IsAntialias = true, Color = shadow.Color };
        if (shadow.Blur > 0) paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, shadow.Blur / 2);
        return paint;
    }

    /// <summary>The cache key: everything that the image depends on. Width and height are in pixels.</summary>
    readonly record struct Key(
        float Scale, int Width, int Height, Corners Radius, Shadow Shadow, Shadow UpperEdge, Shadow LowerEdge, float BorderWidth, Color BorderColor);
}
