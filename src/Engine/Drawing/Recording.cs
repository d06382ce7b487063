using SkiaSharp;

namespace Velkor.Engine.Drawing;

/// <summary>
/// Cached drawing commands of an unchanged subtree. When frames are painted on the CPU, it is also rasterised once its size and angle are
/// stable: drawing the image takes a tenth of the time.
/// </summary>
sealed class Recording(SKPicture picture) : IDisposable
{
    /// <summary>The number of frames after which it counts as steady or at rest.</summary>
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

    /// <summary>
    /// Draws it on a frame that shows this area. Returns true if it is slightly blurred and should be redrawn once it has stopped moving.
    /// </summary>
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

        // An image moved by a fraction of a pixel is slightly blurred, so it is rendered again once it has stopped moving.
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

    // The image contains only the part that was visible, so it can be moved only if that was all of it.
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
