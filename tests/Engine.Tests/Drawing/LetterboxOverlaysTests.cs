using System.Numerics;
using SkiaSharp;
using Velkor.Engine;
using Velkor.Engine.Drawing;
using Velkor.Engine.Platform;
using Velkor.Engine.Storage;
using Velkor.Engine.Timing;
using Velkor.Engine.Widgets;

namespace Engine.Tests.Drawing;

public sealed class LetterboxOverlaysTests : IDisposable
{
    const float Tolerance = 0.01f;

    static readonly Color Shade = Color.Black.WithAlpha(0.5f);

    readonly DirectoryInfo _data = Directory.CreateTempSubdirectory();
    readonly App _app;

    public LetterboxOverlaysTests() => _app = new App(new ManualTime(), new FileStorage(_data.FullName), new HeadlessDevice());

    [Fact]
    public void The_letterbox_area_is_darkened_as_much_as_the_edge_of_the_screen()
    {
        Panel(Shade);
        Assert.Equal(0.5f, MeasureLetterboxBrightness(), Tolerance);
        Panel(Shade).Node.Add(new FadeGroup { Alpha = 0.5f });
        Assert.Equal(0.375f, MeasureLetterboxBrightness(), Tolerance);
        Panel(Shade, margin: 100);
        Assert.Equal(0.375f, MeasureLetterboxBrightness(), Tolerance);
        Panel(Color.White);
        Assert.Equal(1, MeasureLetterboxBrightness(), Tolerance);
    }

    public void Dispose()
    {
        _app.Dispose();
        _data.Delete(recursive: true);
    }

    static Panel Panel(Color color, float margin = 0) => App.Scenes.Active.Root.AddChild().Add(new Panel { Style = color }).Fill(margin);

    float MeasureLetterboxBrightness()
    {
        _app.Frame();
        using var bitmap = new SKBitmap(1, 1);
        using var canvas = new SKCanvas(bitmap);
        _app.Draw(canvas, Matrix3x2.Identity);
        canvas.Clear(SKColors.White);
        _app.DrawLetterboxOverlays(canvas);
        return bitmap.GetPixel(0, 0).Red / 255f;
    }
}
