/*
 * Compares a picture painted by ParallelPainter with the same picture drawn on a single canvas.
 * Draw records the shapes once, and both ways replay that recording into bitmaps of equal format.
 * GreatestDifference then reduces the comparison to one number, for which a small tolerance is
 * allowed.
 */
using SkiaSharp;
using Velkor.Engine.Platform;

namespace Engine.Tests.Platform;

public sealed class ParallelPainterTests
{
    [Fact]
    public void Painting_on_several_threads_gives_the_same_picture_as_on_one()
    {
        using var painter = new ParallelPainter();
        // Each size needs its own buffer.
        foreach (var info in new[] { new SKImageInfo(90, 700), new SKImageInfo(60, 130) })
        {
            using var recorder = new SKPictureRecorder();
            Draw(recorder.BeginRecording(info.Rect), info);
            using var frame = recorder.EndRecording();
            using var single = new SKBitmap(info);
            using var canvas = new SKCanvas(single);
            canvas.DrawPicture(frame);

            using var parallel = new SKBitmap(info);
            // Threads may share the work differently from one round to the next, so one good
            // result would prove little.
            for (var i = 0; i < 10; i++)
            {
                // Removes the previous round's picture. A strip that isn't painted stays red and
                // differs from the blue and green background by far more than 40.
                parallel.Erase(SKColors.Red);
                painter.Paint(frame, info, parallel.GetPixels(), parallel.RowBytes);
                // The edge of a curve may differ slightly where a strip ends.
                Assert.InRange(GreatestDifference(single, parallel), 0, 40);
            }
        }
    }

    static int GreatestDifference(SKBitmap a, SKBitmap b)
    {
        var left = a.GetPixelSpan();
        var right = b.GetPixelSpan();
        var greatest = 0;
        // Compares single bytes, that is colour channels, so the result lies between 0 and 255.
        // Both bitmaps must have the same size and format.
        for (var i = 0; i < left.Length; i++) greatest = Math.Max(greatest, Math.Abs(left[i] - right[i]));
        return greatest;
    }

    /// <summary>Draws shapes across several strips, slowly enough that several threads take part.</summary>
    static void Draw(SKCanvas canvas, SKImageInfo info)
    {
        using var slow = new SKPaint { Shader = SKShader.CreateRadialGradient(new(50, 50), 300, [SKColors.Navy, SKColors.Teal], SKShaderTileMode.Clamp) };
        // The gradient is opaque, so 300 coats look like one and merely cost time.
        for (var i = 0; i < 300; i++) canvas.DrawPaint(slow);
        using var paint = new SKPaint { Color = SKColors.Gold.WithAlpha(150), IsAntialias = true };
        canvas.SaveLayer(paint);
        canvas.RotateDegrees(7);
        canvas.DrawOval(info.Width / 2f, info.Height / 2f, info.Width / 3f, info.Height / 2f, paint);
        canvas.Restore();
        // The edges are left 10, top 100, right 50 and bottom 400. They cut the circle, which
        // would reach from 0 to 60 across and from 98 to 158 down.
        canvas.ClipRect(new(10, 100, 50, 400));
        canvas.DrawCircle(30, 128, 30, paint);
    }
}
