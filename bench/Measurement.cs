using System.Diagnostics;
using SkiaSharp;
using Velkor.Engine;
using Velkor.Engine.Platform;

namespace Velkor.Bench;

/// <summary>
/// The cost of a scene's frames. Own time is spent on update, layout and recording, before Skia paints. The ratio compares the whole frame
/// with painting alone. The window value is the whole frame in a window without a GPU, painted by several threads at one pixel per unit.
/// </summary>
sealed record Measurement(double OwnMedian, double Own95th, double Ratio, double Allocated, double Window95th)
{
    const int WarmUp = 300;
    const int Frames = 600;

    static readonly SKImageInfo Pixels = new((int)Screen.Size.X, (int)Screen.Size.Y);
    static readonly SKBitmap Window = new(Pixels);
    static readonly ParallelPainter Painter = new();

    /// <summary>Measures the frames of a game. The time that <paramref name="play"/> takes before each frame isn't counted.</summary>
    public static Measurement Of(Headless game, Action? play = null)
    {
        using var surface = SKSurface.Create(Pixels);
        var frames = new List<Frame>();
        for (var i = 0; i < WarmUp + Frames; i++)
        {
            play?.Invoke();
            frames.Add(Measure(game, surface.Canvas));
        }

        frames.RemoveRange(0, WarmUp);
        return new(
            Percentile(0.5, frames.Select(frame => frame.Own)),
            Percentile(0.95, frames.Select(frame => frame.Own)),
            Percentile(0.5, frames.Select(frame => (frame.Own + frame.Paint) / frame.Paint)),
            Percentile(0.5, frames.Select(frame => (double)frame.Allocated)),
            Percentile(0.95, frames.Select(frame => frame.Own + frame.Show)));
    }

    // Draws the game only once per frame, as a window does, and replays the recording. A second draw would treat moving nodes as unchanged.
    static Frame Measure(Headless game, SKCanvas canvas)
    {
        using var recorder = new SKPictureRecorder();
        var recording = recorder.BeginRecording(Pixels.Rect, useRTree: true);
        var allocated = GC.GetAllocatedBytesForCurrentThread();
        var start = Stopwatch.GetTimestamp();
        game.Frame();
        game.Draw(recording, scale: 1);
        allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;
        using var picture = recorder.EndRecording();
        var recorded = Stopwatch.GetTimestamp();
        Painter.Paint(picture, Pixels, Window.GetPixels(), Window.RowBytes);
        var shown = Stopwatch.GetTimestamp();
        canvas.DrawPicture(picture);
        var painted = Stopwatch.GetTimestamp();
        return new(Time(start, recorded), Time(recorded, shown), Time(shown, painted), allocated);
    }

    static double Time(long from, long to) => Stopwatch.GetElapsedTime(from, to).TotalMilliseconds;

    static double Percentile(double share, IEnumerable<double> values)
    {
        var sorted = values.Order().ToList();
        return sorted[(int)(sorted.Count * share)];
    }

    readonly record struct Frame(double Own, double Show, double Paint, long Allocated);
}
