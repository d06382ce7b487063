using SkiaSharp;

namespace Velkor.Engine.Text;

/// <summary>An inline picture. If it is tinted, it has the color of the surrounding text.</summary>
public sealed record TextSprite(SKPicture Picture, bool IsTinted = false)
{
    // Relative to the font size.
    internal const float Height = 1.08f;
    internal const float GapAfter = 0.14f;

    internal float Aspect => Picture.CullRect.Width / Picture.CullRect.Height;
    internal float Width => Height * Aspect + GapAfter;
}
