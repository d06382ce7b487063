using SkiaSharp;

namespace Velkor.Engine.Text;

/// <summary>A picture that can stand inside a text; a tinted one takes the colour of the text around it.</summary>
public sealed record TextSprite(SKPicture Picture, bool IsTinted = false)
{
    // In parts of the font size.
    internal const float Height = 1.08f;
    internal const float GapAfter = 0.14f;

    internal float Aspect => Picture.CullRect.Width / Picture.CullRect.Height;
    internal float Width => Height * Aspect + GapAfter;
}
