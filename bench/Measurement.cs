using System.Diagnostics;
using SkiaSharp;
using Velkor.Engine;

namespace Velkor.Bench;

/// <summary>
/// What a frame of a scene costs. Our own time goes by before the drawing library paints: update, layout, recording.
/// The ratio compares the whole frame, painted, with the mere painting of the same picture.
/// </summary>
sealed record Measurement(double OwnMedian, double Own95th, double Ratio, double Allocated)
{
    const int WarmUp = 300;
    const int Frames = 600;
    const float Scale = 0.5f;

    static readonly SKImageInfo Pixels = new((int)(Screen.Size.X * Scale), (int)(Screen.Size.Y * Scale));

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
            Share(0.5, frames.Select(frame => (double)frame.Allocated)));
    }

    static Frame Measure(Headless game, SKCanvas canvas)
    {
        var allocated = GC.GetAllocatedBytesForCurrentThread();
        var start = Stopwatch.GetTimestamp();
        game.Frame();
        var updated = Stopwatch.GetTimestamp();
        game.Draw(canvas, Scale);
        var drawn = Stopwatch.GetTimestamp();
        allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;

        using var recorder = new SKPictureRecorder();
        var recording = recorder.BeginRecording(Pixels.Rect);
        var recordedFrom = Stopwatch.GetTimestamp();
        game.Draw(recording, Scale);
        var recorded = Stopwatch.GetTimestamp();
        using var picture = recorder.EndRecording();

        canvas.ResetMatrix();
        var paintedFrom = Stopwatch.GetTimestamp();
        canvas.DrawPicture(picture);
        return new(Time(start, updated), Time(updated, drawn), Time(recordedFrom, recorded), Time(paintedFrom, Stopwatch.GetTimestamp()), allocated);
    }

    static double Time(long from, long to) => Stopwatch.GetElapsedTime(from, to).TotalMilliseconds;

    /// <summary>The value that this share of all stays below.</summary>
    static double Share(double share, IEnumerable<double> values)
    {
        var sorted = values.Order().ToList();
        return sorted[(int)(sorted.Count * share)];
    }

    readonly record struct Frame(double Update, double Draw, double Record, double Paint, long Allocated);
}
