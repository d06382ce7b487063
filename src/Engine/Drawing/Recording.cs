using SkiaSharp;

namespace Velkor.Engine.Drawing;

/// <summary>
/// The cached drawing commands of an unchanged subtree. When frames are painted on the CPU, it is also rasterized once its size and angle
/// are stable: drawing the image takes a tenth of the time.
/// </summary>
sealed class Recording(SKPicture picture) : IDisposable
{
    /// <summary>
    /// After this number of frames without a change, the size and angle count as stable, and a moving subtree counts as stopped.
    /// </summary>
    public const int FramesToSettle = 8;

    static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);

    readonly SKRect _content = picture.CullRect;
    SKMatrix _transform;
    bool _isFullyVisible;
    int _lastMoveFrame;
    int _stableFrames;
    SKImage? _image;
    SKMatrix _imageTransform;
    SKPointI _imageCorner;

    public void Draw(SKCanvas canvas, in SKMatrix transform, SKPaint? paint)
    {
        canvas.SetMatrix(transform);
        canvas.DrawPicture(picture, paint);
    }

    /// <summary>
    /// Draws the recording on the visible area of a frame. Returns true if it is slightly blurred, and should be redrawn once it has
    /// stopped moving.
    /// </summary>
    public bool DrawOnFrame(SKCanvas frame, SKRectI visibleArea, in SKMatrix transform, SKPaint? paint)
    {
        var area = SKRectI.Ceiling(transform.MapRect(_content), outwards: true);
        var visiblePart = SKRectI.Intersect(area, visibleArea);
        if (visiblePart.Width <= 0 || visiblePart.Height <= 0) return false;
        TrackMovement(transform, isFullyVisible: visiblePart == area);
        if (_stableFrames < FramesToSettle)
        {
            Draw(frame, transform, paint);
            return false;
        }

        // An image moved by a fraction of a pixel is slightly blurred, so it is rendered again once it has stopped moving.
        var hasStopped = App.Clock.FrameCount - _lastMoveFrame >= FramesToSettle && _imageTransform != transform;
        if (hasStopped || _stableFrames == FramesToSettle) Rasterize(visiblePart);
        frame.SetMatrix(SKMatrix.CreateTranslation(transform.TransX - _imageTransform.TransX, transform.TransY - _imageTransform.TransY));
        frame.DrawImage(_image, _imageCorner.X, _imageCorner.Y, Smooth, paint);
        return _imageTransform != transform;
    }

    public void Dispose()
    {
        _image?.Dispose();
        picture.Dispose();
    }

    // The image contains only the part that was visible, so it can be reused at another position only if that was all of it.
    void TrackMovement(in SKMatrix transform, bool isFullyVisible)
    {
        var hasSameShape = (transform.ScaleX, transform.SkewX, transform.SkewY, transform.ScaleY) == (_transform.ScaleX, _transform.SkewX, _transform.SkewY, _transform.ScaleY);
        if (transform != _transform) _lastMoveFrame = App.Clock.FrameCount;
        _stableFrames = transform == _transform || (hasSameShape && isFullyVisible && _isFullyVisible) ? _stableFrames + 1 : 0;
        (_transform, _isFullyVisible) = (transform, isFullyVisible);
    }

    void Rasterize(SKRectI area)
    {
        _image?.Dispose();
        (_imageTransform, _imageCorner) = (_transform, area.Location);
        using var bitmap = new SKBitmap(new SKImageInfo(area.Width, area.Height));
        using var canvas = new SKCanvas(bitmap);
        canvas.Translate(-area.Left, -area.Top);
        canvas.Concat(_transform);
        canvas.DrawPicture(picture);
        bitmap.SetImmutable();
        _image = SKImage.FromBitmap(bitmap);
    }
}
