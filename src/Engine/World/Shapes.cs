/*
 * Keeps white pictures, 128 wide, in static fields, one instance of each for the whole program.
 * Each field hands a callback to Draw, which supplies a white paint for it to adjust and draw
 * with. The two stars share DrawStar and differ only in points and waist.
 */
using SkiaSharp;
using Velkor.Engine.Art;

namespace Velkor.Engine.World;

/// <summary>Simple white pictures for particles, which tint them.</summary>
public static class Shapes
{
    const int Size = 128;
    const float Middle = Size / 2f;

    public static readonly Picture Dot = Draw(Size, (canvas, paint) => canvas.DrawCircle(Middle, Middle, Middle, paint));

    /// <summary>A spot of light that fades toward its edge.</summary>
    public static readonly Picture Glow = Draw(Size, (canvas, paint) =>
    {
        // Only the alpha falls, so the fading rim stays white instead of turning grey.
        SKColor[] fade = [SKColors.White, new(255, 255, 255, 110), new(255, 255, 255, 28), new(255, 255, 255, 0)];
        // Clamp repeats the last, clear color beyond the radius of 64, which leaves the corners of
        // the square empty.
        paint.Shader = SKShader.CreateRadialGradient(new(Middle, Middle), Middle, fade, [0, 0.3f, 0.65f, 1], SKShaderTileMode.Clamp);
        canvas.DrawRect(0, 0, Size, Size, paint);
    });

    public static readonly Picture Square = Draw(Size, (canvas, paint) => canvas.DrawRoundRect(0, 0, Size, Size, 20, 20, paint));

    public static readonly Picture Star = Draw(Size, (canvas, paint) => DrawStar(canvas, paint, points: 5, waist: 0.52f));

    /// <summary>A star with four thin points.</summary>
    public static readonly Picture Sparkle = Draw(Size, (canvas, paint) => DrawStar(canvas, paint, points: 4, waist: 0.2f));

    /// <summary>A drop of light with its head on the right.</summary>
    public static readonly Picture Streak = Draw(Size / 6, (canvas, paint) =>
    {
        paint.Shader = SKShader.CreateLinearGradient(default, new(Size, 0), [new(255, 255, 255, 0), new(255, 255, 255, 210), SKColors.White], SKShaderTileMode.Clamp);
        canvas.DrawOval(new SKRect(0, 0, Size, Size / 6f), paint);
    });

    static void DrawStar(SKCanvas canvas, SKPaint paint, int points, float waist)
    {
        using var path = new SKPathBuilder();
        for (var i = 0; i < points * 2; i++)
        {
            // Outer and inner corners alternate, starting at the top: five points give ten
            // corners, 36 degrees apart.
            var (sin, cos) = MathF.SinCos(i * MathF.PI / points);
            // The outline's stroke of 8 adds 4 all round, so tips at 60 end exactly at the
            // picture's edge, 64.
            var reach = (Middle - 4) * (i % 2 == 0 ? 1 : waist);
            if (i == 0) path.MoveTo(Middle, Middle - reach);
            else path.LineTo(Middle + sin * reach, Middle - cos * reach);
        }

        path.Close();
        using var star = path.Detach();
        (paint.Style, paint.StrokeWidth, paint.StrokeJoin) = (SKPaintStyle.StrokeAndFill, 8, SKStrokeJoin.Round);
        canvas.DrawPath(star, paint);
    }

    static Picture Draw(int height, Action<SKCanvas, SKPaint> draw) => Picture.Draw(Size, height, canvas =>
    {
        // A new paint each time keeps one picture's shader or stroke out of the next.
        using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true };
        draw(canvas, paint);
    });
}
