using SkiaSharp;

namespace Velkor.Engine.Platform;

/// <summary>Paints recorded frames with several processors at once: each takes strip after strip until none is left.</summary>
public sealed class Painters : IDisposable
{
    const int StripHeight = 128;

    // More share the work no faster, and take the processors from others.
    const int Most = 4;

    static readonly int Count = Math.Min(Environment.ProcessorCount, Most);

    readonly Barrier _barrier = new(Count);
    readonly SKSurface?[] _surfaces = new SKSurface?[Count];
    SKImageInfo _info;
    nint _pixels;
    SKPicture? _frame;
    int _strips;

    public Painters()
    {
        for (var i = 1; i < Count; i++)
        {
            var index = i;
            new Thread(() => Help(index)) { IsBackground = true, Name = $"Painter {index}" }.Start();
        }
    }

    /// <summary>Paints a frame into this memory; the surface shows all of it, until the next frame.</summary>
    public SKSurface Paint(SKPicture frame, SKImageInfo info, nint pixels, int rowBytes)
    {
        if (info != _info || pixels != _pixels) Prepare(info, pixels, rowBytes);
        (_frame, _strips) = (frame, 0);
        _barrier.SignalAndWait();
        PaintStrips(_surfaces[0]!.Canvas);
        _barrier.SignalAndWait();
        return _surfaces[0]!;
    }

    public void Dispose()
    {
        _frame = null;
        _barrier.SignalAndWait();
        foreach (var surface in _surfaces) surface?.Dispose();
    }

    void Prepare(SKImageInfo info, nint pixels, int rowBytes)
    {
        (_info, _pixels) = (info, pixels);
        for (var i = 0; i < Count; i++)
        {
            _surfaces[i]?.Dispose();
            _surfaces[i] = SKSurface.Create(info, pixels, rowBytes);
        }
    }

    void Help(int index)
    {
        while (true)
        {
            _barrier.SignalAndWait();
            if (_frame is null) return;
            PaintStrips(_surfaces[index]!.Canvas);
            _barrier.SignalAndWait();
        }
    }

    void PaintStrips(SKCanvas canvas)
    {
        for (var top = NextStrip(); top < _info.Height; top = NextStrip())
        {
            canvas.Save();
            canvas.ClipRect(SKRect.Create(0, top, _info.Width, StripHeight));
            canvas.DrawPicture(_frame);
            canvas.Restore();
        }
    }

    int NextStrip() => (Interlocked.Increment(ref _strips) - 1) * StripHeight;
}
