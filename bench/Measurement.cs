using System.Diagnostics;
using SkiaSharp;
using Velkor.Engine;
using Velkor.Engine.Platform;

namespace Velkor.Bench;

/// <summary>
/// What a frame of a scene costs. Our own time goes by before the drawing library paints: update, layout, recording.
/// The ratio compares the whole frame, painted, with the mere painting of the same picture. In a window without a graphics
/// card, as large as the screen counts units, several processors share the painting.
/// </summary>
sealed record Measurement(double OwnMedian, double Own95th, double Ratio, double Allocated, double Window95th)
{
    const int WarmUp = 300;
    const int Frames = 600;

    static readonly SKImageInfo Pixels = new((int)Screen.Size.X, (int)Screen.Size.Y);
    static readonly SKBitmap Window = new(Pixels);
    static readonly Painters Painters = new();

    /// <summary>Measures the frames of a game; what <paramref name="play"/> does before each of them doesn't count.</summary>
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
            Share(0.5, frames.Select(frame => frame.Update + frame.Record)),
            Share(0.95, frames.Select(frame => frame.Update + frame.Record)),
            Share(0.5, frames.Select(frame => (frame.Update + frame.Draw) / frame.Paint)),
            Share(0.5, frames.Select(frame => (double)frame.Allocated)),
            Share(0.95, frames.Select(frame => frame.Update + frame.Record + frame.Show)));
    }

    static Frame Measure(Headless game, SKCanvas canvas)
    {
        var allocated = GC.GetAllocatedBytesForCurrentThread();
        var start = Stopwatch.GetTimestamp();
        game.Frame();
        var updated = Stopwatch.GetTimestamp();
        game.Draw(canvas, scale: 1);
        var drawn = Stopwatch.GetTimestamp();
        allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;

        using var recorder = new SKPictureRecorder();
        var recording = recorder.BeginRecording(Pixels.Rect, useRTree: true);
        var recordedFrom = Stopwatch.GetTimestamp();
        game.Draw(recording, scale: 1);
        using var picture = recorder.EndRecording();
        var recorded = Stopwatch.GetTimestamp();
        Painters.Paint(picture, Pixels, Window.GetPixels(), Window.RowBytes);
        var shown = Stopwatch.GetTimestamp();

        canvas.ResetMatrix();
        var paintedFrom = Stopwatch.GetTimestamp();
        canvas.DrawPicture(picture);
        var painted = Stopwatch.GetTimestamp();
        return new(
            Time(start, updated), Time(updated, drawn), Time(recordedFrom, recorded), Time(recorded, shown), Time(paintedFrom, painted), allocated);
    }

    static double Time(long from, long to) => Stopwatch.GetElapsedTime(from, to).TotalMilliseconds;

    /// <summary>The value that this share of all stays below.</summary>
    static double Share(double share, IEnumerable<double> values)
    {
        var sorted = values.Order().ToList();
        return sorted[(int)(sorted.Count * share)];
    }

    readonly record struct Frame(double Update, double Draw, double Record, double Show, double Paint, long Allocated);
}
