/*
 * Draws a picture into its node, fitted, tinted, optionally rounded, and cut to a fill amount.
 * Draw sets up the clips and then takes one of two paths: DrawWhole copies the image's content,
 * and DrawRounded paints a rounded shape with the image as its shader. Both size the picture with
 * FitInto and get pixels for that size from Prepare. Sizes are in node units until Prepare
 * multiplies them by the pixel scale, so image coordinates are divided by it again when drawing.
 */
using System.Numerics;
using SkiaSharp;
using Velkor.Engine.Art;
using Velkor.Engine.Drawing;
using Velkor.Engine.Layout;

namespace Velkor.Engine.Widgets;

public sealed class Image : Graphic, IMeasurable
{
    static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);

    public Picture? Picture
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Redraw();
            // Measure depends on the picture's size, so the layout has to be redone; the node is
            // touched only while the component is alive.
            if (IsAlive) Node.InvalidateLayout();
        }
    }

    public PictureFit Fit { get; set => Change(ref field, value); }

    /// <summary>The visible part, from 0 to 1, for example of a progress bar.</summary>
    public float FillAmount { get; set => Change(ref field, value); } = 1;

    public FillDirection FillDirection { get; set => Change(ref field, value); }

    public Corners Radius { get; set => Change(ref field, value); }

    /// <summary>
    /// The picture's own size, scaled to the node's preferred width or height if it has one, and otherwise reduced to the available width.
    /// </summary>
    public Vector2 Measure(float width)
    {
        // The preferred width wins over the preferred height, and both may enlarge the picture.
        // Without them, a picture of 200 x 100 becomes 100 x 50 in a width of 100, but stays 200 x
        // 100 in a width of 400.
        if (Picture is null) return default;
        var size = Picture.Size;
        if (Node.PreferredWidth is { } preferredWidth) return size * (preferredWidth / size.X);
        if (Node.PreferredHeight is { } preferredHeight) return size * (preferredHeight / size.Y);
        return size * Math.Min(1, width / size.X);
    }

    /// <summary>
    /// The check for a picture comes first because FitInto needs one. Unless the picture covers the
    /// node, it must fill it exactly, or the margins would show what is behind.
    /// </summary>
    internal override bool IsOpaque =>
        Picture is { IsOpaque: true } && Radius == default && FillAmount >= 1 && Color.A >= 1
        && (Fit == PictureFit.Cover || FitInto(Node.Size) == Node.Size);

    protected internal override void Draw(SKCanvas canvas, Vector2 size)
    {
        if (Picture is null || FillAmount <= 0 || size.X <= 0 || size.Y <= 0) return;
        // A covering picture can be larger than the node. DrawRounded needs no crop, since its
        // shape is never larger than the node.
        var isCropped = Fit == PictureFit.Cover && Radius == default;
        var isClipped = FillAmount < 1 || isCropped;
        if (isClipped) canvas.Save();
        if (FillAmount < 1) ClipToFill(canvas, size);
        if (isCropped) canvas.ClipRect(new(0, 0, size.X, size.Y), antialias: true);
        if (Radius == default) DrawWhole(canvas, size);
        else DrawRounded(canvas, size);
        if (isClipped) canvas.Restore();
    }

    void DrawWhole(SKCanvas canvas, Vector2 size)
    {
        var shown = FitInto(size);
        var (image, scale) = Prepare(shown);
        // The corner is negative where the picture overhangs: 200 x 100 covering 100 x 100 is
        // shown at full size from x = -50.
        var (corner, part) = ((size - shown) / 2, ContentOf(image));
        // The image's size in whole pixels may differ slightly from the exact one. Drawn at a scale of 1:1, it is sharp and fast.
        var place = SKRect.Create(corner.X + part.Left / scale, corner.Y + part.Top / scale, part.Width / scale, part.Height / scale);
        canvas.DrawImage(image, part, place, Smooth, AlphaPaint.Get(Color.A));
    }

    // Fills the rounded shape with the picture instead of clipping it: a clip would send a mask to the GPU in every frame.
    void DrawRounded(SKCanvas canvas, Vector2 size)
    {
        var shown = FitInto(size);
        var (image, scale) = Prepare(shown);
        // The rounded corners belong to the part that is seen, not to the whole picture, which may
        // overhang the node or leave margins in it.
        var (corner, seen) = ((size - shown) / 2, Vector2.Min(size, shown));
        using var shape = new SKRoundRect();
        Radius.Within(seen).ApplyTo(shape, SKRect.Create((size.X - seen.X) / 2, (size.Y - seen.Y) / 2, seen.X, seen.Y));
        using var fill = image.ToShader(
            SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, Smooth, SKMatrix.CreateScaleTranslation(1 / scale, 1 / scale, corner.X, corner.Y));
        using var paint = new SKPaint { IsAntialias = true, Shader = fill, Color = Color.White.WithAlpha(Color.A) };
        canvas.DrawRoundRect(shape, paint);
    }

    /// <summary>The part of the image without transparent margins, which would cost as much to draw as the rest.</summary>
    SKRectI ContentOf(SKImage image)
    {
        // Converts from picture units to image pixels. With an image twice as wide as the picture,
        // a left edge at 10.3 becomes 20.6, is rounded out to 20 and widened to 19; the
        // intersection keeps the result inside the image.
        var toPixels = SKMatrix.CreateScale(image.Width / Picture!.Size.X, image.Height / Picture.Size.Y);
        var content = SKRectI.Ceiling(toPixels.MapRect(Picture.Content), outwards: true);
        content.Inflate(1, 1);
        return SKRectI.Intersect(content, image.Info.Rect);
    }

    (SKImage Image, float Scale) Prepare(Vector2 size)
    {
        var scale = PixelScale;
        var (width, height) = ((int)MathF.Round(size.X * scale), (int)MathF.Round(size.Y * scale));
        // The tint is passed on at full alpha because both drawing methods apply Color.A through
        // their paint; otherwise it would count twice.
        return (Picture!.At(width, height, Color.WithAlpha(1)), scale);
    }

    Vector2 FitInto(Vector2 room)
    {
        if (Fit == PictureFit.Stretch) return room;
        var size = Picture!.Size;
        var scale = room / size;
        // The larger factor leaves no gap, the smaller one no overhang. For 200 x 100 in a room of
        // 100 x 100, the factors are 0.5 and 1, giving 200 x 100 or 100 x 50.
        return size * (Fit == PictureFit.Cover ? Math.Max(scale.X, scale.Y) : Math.Min(scale.X, scale.Y));
    }

    void ClipToFill(SKCanvas canvas, Vector2 size)
    {
        var (x, y) = (size.X * FillAmount, size.Y * FillAmount);
        switch (FillDirection)
        {
            case FillDirection.Right: canvas.ClipRect(new(0, 0, x, size.Y)); break;
            case FillDirection.Left: canvas.ClipRect(new(size.X - x, 0, size.X, size.Y)); break;
            // Canvas heights grow downwards, so filling up keeps the lower end: a quarter of 80
            // shows 60 to 80.
            case FillDirection.Up: canvas.ClipRect(new(0, size.Y - y, size.X, size.Y)); break;
            case FillDirection.Down: canvas.ClipRect(new(0, 0, size.X, y)); break;
            default: ClipToWedge(canvas, size, FillDirection == FillDirection.Clockwise ? 360 : -360); break;
        }
    }

    void ClipToWedge(SKCanvas canvas, Vector2 size, float turn)
    {
        // The reach is the whole diagonal, twice the distance to a corner, so the arc never cuts
        // into the picture. For 60 x 80 it is 100, with the corners 50 from the middle.
        var (middle, reach) = (size / 2, size.Length());
        using var wedge = new SKPathBuilder();
        wedge.MoveTo(middle.X, middle.Y);
        // Angles start at three o'clock, so -90 is twelve. A clockwise quarter sweeps 90 degrees,
        // to three o'clock. Draw clips only below a FillAmount of 1, so the sweep stays short of a
        // full turn.
        wedge.ArcTo(SKRect.Create(middle.X - reach, middle.Y - reach, reach * 2, reach * 2), -90, turn * FillAmount, false);
        wedge.Close();
        using var path = wedge.Detach();
        canvas.ClipPath(path, antialias: true);
    }
}
