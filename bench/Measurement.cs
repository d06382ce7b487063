using System.Diagnostics;
using System.Numerics;
using SkiaSharp;
using Velkor.Engine;
using Velkor.Engine.Nodes;
using Velkor.Engine.Platform;
using Velkor.Engine.Timing;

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
    static readonly Matrix3x2 View = new(Scale, 0, 0, -Scale, 0, Pixels.Height);

    public static Measurement Run(Action<Scene> build)
    {
        var data = Directory.CreateTempSubdirectory();
        var time = new ManualTime();
        var frames = new List<Frame>();
        using (var surface = SKSurface.Create(Pixels))
        using (var app = new App(time, data.FullName, new HeadlessDevice()))
        {
            App.Scenes.Register("Bench", build);
            App.Scenes.Load("Bench");
            for (var i = 0; i < WarmUp + Frames; i++)
            {
                time.Advance(1 / 60.0);
                frames.Add(Measure(app, surface.Canvas));
            }
        }

        data.Delete(recursive: true);
        frames.RemoveRange(0, WarmUp);
        return new(
            Share(0.5, frames.Select(frame => frame.Update + frame.Record)),
            Share(0.95, frames.Select(frame => frame.Update + frame.Record)),
            Share(0.5, frames.Select(frame => (frame.Update + frame.Draw) / frame.Paint)),
            Share(0.5, frames.Select(frame => (double)frame.Allocated)));
    }

    static Frame Measure(App app, SKCanvas canvas)
    {
        var allocated = GC.GetAllocatedBytesForCurrentThread();
        var start = Stopwatch.GetTimestamp();
        app.Frame();
        var updated = Stopwatch.GetTimestamp();
        app.Draw(canvas, View);
        var drawn = Stopwatch.GetTimestamp();
        allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;

        using var recorder = new SKPictureRecorder();
        var recording = recorder.BeginRecording(Pixels.Rect);
        var recordedFrom = Stopwatch.GetTimestamp();
        app.Draw(recording, View);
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
