using System.Numerics;
using SkiaSharp;

namespace Velkor.Engine.Platform;

/// <summary>Where the screen lies within a window: as large as fits, in the middle; all in pixels.</summary>
readonly record struct ScreenView(SKRectI Area, float Scale)
{
    /// <summary>From the screen (y up) to the window (y down).</summary>
    public Matrix3x2 ToWindow => new(Scale, 0, 0, -Scale, Area.Left, Area.Top + Screen.Size.Y * Scale);

    public static ScreenView Within(int width, int height)
    {
        var scale = Math.Min(width / Screen.Size.X, height / Screen.Size.Y);
        var (w, h) = ((int)MathF.Round(Screen.Size.X * scale), (int)MathF.Round(Screen.Size.Y * scale));
        return new(SKRectI.Create((width - w) / 2, (height - h) / 2, w, h), scale);
    }

    public Vector2 ToScreen(Vector2 pixel) =>
        new((pixel.X - Area.Left) / Scale, Screen.Size.Y - (pixel.Y - Area.Top) / Scale);
}
