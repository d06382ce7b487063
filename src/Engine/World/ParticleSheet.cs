using System.Runtime.CompilerServices;
using SkiaSharp;
using Velkor.Engine.Art;

namespace Velkor.Engine.World;

/// <summary>A texture atlas of one picture in several sizes, like mipmaps, each in steps from the front to the side view.</summary>
sealed class ParticleSheet
{
    const int Largest = 128;
    const int Levels = 5;
    const int Turns = 5;

    // Padding: keeps the edges of rotated pictures smooth, and neighbors from bleeding in.
    const int Margin = 1;

    static readonly ConditionalWeakTable<Picture, ParticleSheet> Sheets = [];

    readonly SKRect[] _cells = new SKRect[Levels * Turns];

    ParticleSheet(Picture picture)
    {
        var area = picture.Drawing.CullRect;
        var longest = Math.Max(area.Width, area.Height);
        // The five views together are three times as wide as the picture, and the levels together are less than twice as high.
        using var bitmap = new SKBitmap(new SKImageInfo(Largest * 3 + Turns * 4, Largest * 2 + Levels * 4));
        using var canvas = new SKCanvas(bitmap);
        var top = 0f;
        for (var level = 0; level < Levels; level++)
        {
            var scale = (Largest >> level) / longest;
            var (left, height) = (0f, MathF.Ceiling(area.Height * scale) + 2 * Margin);
            for (var turn = 0; turn < Turns; turn++)
            {
                var narrow = 1 - turn / (float)Turns;
                var width = MathF.Ceiling(area.Width * scale * narrow) + 2 * Margin;
                _cells[level * Turns + turn] = SKRect.Create(left, top, width, height);
                canvas.Save();
                canvas.ClipRect(_cells[level * Turns + turn]);
                canvas.Translate(left + Margin, top + Margin);
                canvas.Scale(scale * narrow, scale);
                canvas.Translate(-area.Left, -area.Top);
                canvas.DrawPicture(picture.Drawing);
                canvas.Restore();
                left += width;
            }

            top += height;
        }

        Image = SKImage.FromBitmap(bitmap);
    }

    public SKImage Image { get; }

    public static ParticleSheet Of(Picture picture) => Sheets.GetValue(picture, static picture => new(picture));

    /// <summary>The smallest cell that is sharp at this size in pixels, and the length of the picture in it.</summary>
    public SKRect Find(float pixels, float turned, out float length)
    {
        var level = 0;
        while (level < Levels - 1 && Largest >> (level + 1) >= pixels) level++;
        length = Largest >> level;
        return _cells[level * Turns + (int)(turned * (Turns - 0.01f))];
    }
}
