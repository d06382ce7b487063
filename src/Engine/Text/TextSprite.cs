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

    public static TextSprite FromImage(SKImage image, bool isTinted = false)
    {
        using var recorder = new SKPictureRecorder();
        var smooth = new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear);
        recorder.BeginRecording(image.Info.Rect).DrawImage(image, 0, 0, smooth);
        return new TextSprite(recorder.EndRecording(), isTinted);
    }
}
