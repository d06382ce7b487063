using System.Diagnostics;
using SkiaSharp;

namespace Velkor.Engine.Platform;

/// <summary>
/// Paints recorded frames on the CPU. Slow frames are split into strips, which several worker threads take until none is left. The caller
/// never waits for a worker that hasn't started.
/// </summary>
public sealed class ParallelPainter : IDisposable
{
    const int Strips = 16;

    // More threads bring no gain and take CPU time from other programs.
    const int MaxThreads = 4;

    // A quarter of a frame. Below that, waking the workers costs more than they save.
    static readonly long MaxSingleThreadTicks = Stopwatch.Frequency / 240;

    static readonly int Count = Math.Min(Environment.ProcessorCount, MaxThreads);

    readonly SemaphoreSlim _work = new(0);
    readonly SKSurface?[] _surfaces = new SKSurface?[Count];
    SKImageInfo _info;
    nint _pixels;
    SKPicture? _frame;
    int _taken = Strips;
    int _unpainted;
    long _lastWork;
    volatile bool _isOver;

    public ParallelPainter()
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
        if (_lastWork < MaxSingleThreadTicks) PaintAlone(frame);
        else PaintTogether(frame);
        return _surfaces[0]!;
    }

    public void Dispose()
    {
        _isOver = true;
        _work.Release(Count);
        foreach (var surface in _surfaces) surface?.Dispose();
    }

    void PaintAlone(SKPicture frame)
    {
        var start = Stopwatch.GetTimestamp();
        _surfaces[0]!.Canvas.DrawPicture(frame);
        _lastWork = Stopwatch.GetTimestamp() - start;
    }

    void PaintTogether(SKPicture frame)
    {
        (_frame, _unpainted, _lastWork) = (frame, Strips, 0);
        // From here on strips can be claimed, also by a worker that is still in its loop from the last frame.
        Volatile.Write(ref _taken, 0);
        if (Count > 1) _work.Release(Count - 1);
        PaintStrips(0);
        var wait = new SpinWait();
        while (Volatile.Read(ref _unpainted) > 0) wait.SpinOnce(sleep1Threshold: -1);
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
            _work.Wait();
            if (_isOver) return;
            PaintStrips(index);
        }
    }

    void PaintStrips(int index)
    {
        while (Interlocked.Increment(ref _taken) - 1 is var strip and < Strips)
        {
            var start = Stopwatch.GetTimestamp();
            var canvas = _surfaces[index]!.Canvas;
            canvas.Save();
            canvas.ClipRect(new(0, _info.Height * strip / Strips, _info.Width, _info.Height * (strip + 1) / Strips));
            canvas.DrawPicture(_frame);
            canvas.Restore();
            Interlocked.Add(ref _lastWork, Stopwatch.GetTimestamp() - start);
            Interlocked.Decrement(ref _unpainted);
        }
    }
}
