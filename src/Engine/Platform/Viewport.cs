using System.Numerics;
using SkiaSharp;

namespace Velkor.Engine.Platform;

/// <summary>The viewport: the screen scaled to fit the window and centered in it, in pixels.</summary>
public readonly record struct Viewport(SKSizeI Window, SKRectI Area, float Scale)
{
    /// <summary>Transforms screen coordinates (y up) to pixels of the window (y down).</summary>
    public Matrix3x2 ToWindow => new(Scale, 0, 0, -Scale, Area.Left, Area.Top + Screen.Size.Y * Scale);

    public static Viewport Within(SKSizeI window)
    {
        var scale = Math.Min(window.Width / Screen.Size.X, window.Height / Screen.Size.Y);
        // Rounds down: a pixel that the screen covers only partly would shine through a dark overlay, so it belongs to the letterbox area.
        var (w, h) = (WholePixels(Screen.Size.X * scale), WholePixels(Screen.Size.Y * scale));
        return new(window, SKRectI.Create((window.Width - w) / 2, (window.Height - h) / 2, w, h), scale);
    }

    public Vector2 ToScreen(Vector2 pixel) =>
        new((pixel.X - Area.Left) / Scale, Screen.Size.Y - (pixel.Y - Area.Top) / Scale);

    static int WholePixels(float length) => (int)(length + 0.01f);
}
