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

    /// <summary>Plays the scene twice, since what is drawn twice within a frame counts as standing still.</summary>
    public static Measurement Run(Action<Scene> build)
    {
        using var surface = SKSurface.Create(Pixels);
        var (own, bare, whole, allocated) = (new double[Frames], new double[Frames], new double[Frames], new double[Frames]);

        Play(build, surface.Canvas, (app, frame) =>
        {
            using var recorder = new SKPictureRecorder();
            var start = Stopwatch.GetTimestamp();
            app.Frame();
            app.Draw(recorder.BeginRecording(Pixels.Rect), View);
            using var picture = recorder.EndRecording();
            own[frame] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;

            start = Stopwatch.GetTimestamp();
            surface.Canvas.ResetMatrix();
            surface.Canvas.DrawPicture(picture);
            bare[frame] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        });

        Play(build, surface.Canvas, (app, frame) =>
        {
            var bytes = GC.GetAllocatedBytesForCurrentThread();
            var start = Stopwatch.GetTimestamp();
            app.Frame();
            app.Draw(surface.Canvas, View);
            whole[frame] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            allocated[frame] = GC.GetAllocatedBytesForCurrentThread() - bytes;
        });

        return new(Share(own, 0.5), Share(own, 0.95), Share(whole, 0.5) / Share(bare, 0.5), Share(allocated, 0.5));
    }

    static void Play(Action<Scene> build, SKCanvas canvas, Action<App, int> measure)
    {
        var data = Directory.CreateTempSubdirectory();
        var time = new ManualTime();
        using (var app = new App(time, data.FullName, new HeadlessDevice()))
        {
            App.Scenes.Register("Bench", build);
            App.Scenes.Load("Bench");
            for (var frame = -WarmUp; frame < Frames; frame++)
            {
                time.Advance(1 / 60.0);
                if (frame >= 0) measure(app, frame);
                else
                {
                    app.Frame();
                    app.Draw(canvas, View);
                }
            }
        }

        data.Delete(recursive: true);
    }

    /// <summary>The value that this share of all stays below.</summary>
    static double Share(double[] values, double share) => values.Order().ElementAt((int)(values.Length * share));
}
