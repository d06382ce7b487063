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

    static readonly int ThreadCount = Math.Min(Environment.ProcessorCount, MaxThreads);

    readonly SemaphoreSlim _work = new(0);
    readonly SKSurface?[] _surfaces = new SKSurface?[ThreadCount];
    SKImageInfo _info;
    nint _pixels;
    SKPicture? _frame;
    int _nextStrip = Strips;
    int _unpaintedStrips;
    long _lastFrameTicks;
    volatile bool _isDisposed;

    public ParallelPainter()
    {
        for (var i = 1; i < ThreadCount; i++)
        {
            var index = i;
            new Thread(() => RunWorker(index)) { IsBackground = true, Name = $"Painter {index}" }.Start();
        }
    }

    /// <summary>Paints a frame into this memory. The returned surface shows the frame until the next one is painted.</summary>
    public SKSurface Paint(SKPicture frame, SKImageInfo info, nint pixels, int rowBytes)
    {
        if (info != _info || pixels != _pixels) Prepare(info, pixels, rowBytes);
        if (_lastFrameTicks < MaxSingleThreadTicks) PaintOnThisThread(frame);
        else PaintInParallel(frame);
        return _surfaces[0]!;
    }

    public void Dispose()
    {
        _isDisposed = true;
        _work.Release(ThreadCount);
        foreach (var surface in _surfaces) surface?.Dispose();
    }

    void PaintOnThisThread(SKPicture frame)
    {
        var start = Stopwatch.GetTimestamp();
        _surfaces[0]!.Canvas.DrawPicture(frame);
        _lastFrameTicks = Stopwatch.GetTimestamp() - start;
    }

    void PaintInParallel(SKPicture frame)
    {
        (_frame, _unpaintedStrips, _lastFrameTicks) = (frame, Strips, 0);
        // From here on strips can be claimed, also by a worker that is still in its loop from the last frame.
        Volatile.Write(ref _nextStrip, 0);
        if (ThreadCount > 1) _work.Release(ThreadCount - 1);
        PaintStrips(0);
        var wait = new SpinWait();
        while (Volatile.Read(ref _unpaintedStrips) > 0) wait.SpinOnce(sleep1Threshold: -1);
    }

    void Prepare(SKImageInfo info, nint pixels, int rowBytes)
    {
        (_info, _pixels) = (info, pixels);
        for (var i = 0; i < ThreadCount; i++)
        {
            _surfaces[i]?.Dispose();
            _surfaces[i] = SKSurface.Create(info, pixels, rowBytes);
        }
    }

    void RunWorker(int index)
    {
        while (true)
        {
            _work.Wait();
            if (_isDisposed) return;
            PaintStrips(index);
        }
    }

    void PaintStrips(int index)
    {
        while (Interlocked.Increment(ref _nextStrip) - 1 is var strip and < Strips)
        {
            var start = Stopwatch.GetTimestamp();
            var canvas = _surfaces[index]!.Canvas;
            canvas.Save();
            canvas.ClipRect(new(0, _info.Height * strip / Strips, _info.Width, _info.Height * (strip + 1) / Strips));
            canvas.DrawPicture(_frame);
            canvas.Restore();
            Interlocked.Add(ref _lastFrameTicks, Stopwatch.GetTimestamp() - start);
            Interlocked.Decrement(ref _unpaintedStrips);
        }
    }
}
