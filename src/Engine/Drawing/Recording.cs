using SkiaSharp;

namespace Velkor.Engine.Drawing;

/// <summary>
/// What a quiet tree draws. On frames that a processor paints it becomes an image once it has kept its size and angle for
/// a while: laying that onto them takes a tenth of the time of drawing everything again.
/// </summary>
sealed class Recording(SKPicture picture) : IDisposable
{
    const int FramesBeforeImage = 8;

    static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);

    readonly SKRect _content = picture.CullRect;
    SKMatrix _place;
    bool _isWhole;
    int _stillFrames;
    int _steadyFrames;
    SKImage? _image;
    SKMatrix _imagePlace;
    SKPointI _imageCorner;

    public void Draw(SKCanvas canvas, in SKMatrix place, SKPaint? paint)
    {
        canvas.SetMatrix(place);
        canvas.DrawPicture(picture, paint);
    }

    /// <summary>Draws it on a frame that shows this area.</summary>
    public void DrawOnFrame(SKCanvas frame, SKRectI shown, in SKMatrix place, SKPaint? paint)
    {
        var area = SKRectI.Ceiling(place.MapRect(_content), outwards: true);
        var part = SKRectI.Intersect(area, shown);
        if (part.Width <= 0 || part.Height <= 0) return;
        Follow(place, isWhole: part == area);
        if (_steadyFrames < FramesBeforeImage)
        {
            Draw(frame, place, paint);
            return;
        }

        // Moved by less than a pixel an image is a little soft, which mustn't be seen when it rests.
        var rests = _stillFrames == FramesBeforeImage && _imagePlace != place;
        if (rests || _steadyFrames == FramesBeforeImage) Paint(part);
        frame.SetMatrix(SKMatrix.CreateTranslation(place.TransX - _imagePlace.TransX, place.TransY - _imagePlace.TransY));
        frame.DrawImage(_image, _imageCorner.X, _imageCorner.Y, Smooth, paint);
    }

    public void Dispose()
    {
        _image?.Dispose();
        picture.Dispose();
    }

    // An image holds no more than the frame showed of it, so it can't be moved when that wasn't everything.
    void Follow(in SKMatrix place, bool isWhole)
    {
        var hasShape = (place.ScaleX, place.SkewX, place.SkewY, place.ScaleY) == (_place.ScaleX, _place.SkewX, _place.SkewY, _place.ScaleY);
        _stillFrames = place == _place ? _stillFrames + 1 : 0;
        _steadyFrames = _stillFrames > 0 || (hasShape && isWhole && _isWhole) ? _steadyFrames + 1 : 0;
        (_place, _isWhole) = (place, isWhole);
    }

    void Paint(SKRectI area)
    {
        _image?.Dispose();
        (_imagePlace, _imageCorner) = (_place, area.Location);
        using var bitmap = new SKBitmap(new SKImageInfo(area.Width, area.Height));
        using var canvas = new SKCanvas(bitmap);
        canvas.Translate(-area.Left, -area.Top);
        canvas.Concat(_place);
        canvas.DrawPicture(picture);
        bitmap.SetImmutable();
        _image = SKImage.FromBitmap(bitmap);
    }
}
