using SkiaSharp;

namespace Velkor.Engine.Drawing;

/// <summary>
/// What a quiet tree draws. On frames that a processor paints it becomes an image once it has kept its size and angle for
/// a while: laying that onto them takes a tenth of the time of drawing everything again.
/// </summary>
sealed class Recording(SKPicture picture) : IDisposable
{
    /// <summary>After so many frames it counts as steady, or at rest.</summary>
    public const int FramesToSettle = 8;

    static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);

    readonly SKRect _content = picture.CullRect;
    SKMatrix _place;
    bool _isWhole;
    int _movedAt;
    int _steadyFrames;
    SKImage? _image;
    SKMatrix _imagePlace;
    SKPointI _imageCorner;

    public void Draw(SKCanvas canvas, in SKMatrix place, SKPaint? paint)
    {
        canvas.SetMatrix(place);
        canvas.DrawPicture(picture, paint);
    }

    /// <summary>Draws it on a frame that shows this area. True: it would be sharper if it were drawn once more when it rests.</summary>
    public bool DrawOnFrame(SKCanvas frame, SKRectI shown, in SKMatrix place, SKPaint? paint)
    {
        var area = SKRectI.Ceiling(place.MapRect(_content), outwards: true);
        var part = SKRectI.Intersect(area, shown);
        if (part.Width <= 0 || part.Height <= 0) return false;
        Follow(place, isWhole: part == area);
        if (_steadyFrames < FramesToSettle)
        {
            Draw(frame, place, paint);
            return false;
        }

        // Moved by less than a pixel an image is a little soft, which mustn't be seen when it rests.
        var rests = App.Clock.FrameCount - _movedAt >= FramesToSettle && _imagePlace != place;
        if (rests || _steadyFrames == FramesToSettle) Paint(part);
        frame.SetMatrix(SKMatrix.CreateTranslation(place.TransX - _imagePlace.TransX, place.TransY - _imagePlace.TransY));
        frame.DrawImage(_image, _imageCorner.X, _imageCorner.Y, Smooth, paint);
        return _imagePlace != place;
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
        if (place != _place) _movedAt = App.Clock.FrameCount;
        _steadyFrames = place == _place || (hasShape && isWhole && _isWhole) ? _steadyFrames + 1 : 0;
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
