using System.Numerics;
using SkiaSharp;
using Velkor.Engine.Nodes;
using Velkor.Engine.Platform;
using Velkor.Engine.Storage;
using Velkor.Engine.Timing;
using Velkor.Engine.Widgets;

namespace Velkor.Engine;

/// <summary>Runs the program without a window, for tests: with a manual clock, simulated input and screenshots.</summary>
public sealed class Headless : IDisposable
{
    const double FrameTime = 1 / 60.0;

    readonly ManualTime _time = new();
    readonly DirectoryInfo? _temporaryData;
    readonly App _app;

    /// <summary>Without a data folder, uses a temporary one that <see cref="Dispose"/> deletes.</summary>
    public Headless(string? data = null)
    {
        if (data is null) _temporaryData = Directory.CreateTempSubdirectory("velkor-");
        _app = new App(_time, new FileStorage(data ?? _temporaryData!.FullName), Device);
    }

    public ManualTime Time => _time;

    public HeadlessDevice Device { get; } = new();

    /// <summary>Simulates a minimized window, in which no frames run.</summary>
    public bool IsHidden { get; set; }

    /// <summary>Simulates whether the window has the focus.</summary>
    public bool HasFocus { get; set; } = true;

    /// <summary>True if a window would redraw now; drawing resets it.</summary>
    public bool HasChanged => _app.HasChanged;

    /// <summary>
    /// Simulates a system shutdown or a normal exit. Without this call, <see cref="Lifecycle.IsEnding"/> stays false, as after a crash.
    /// </summary>
    public void End() => App.Lifecycle.EndAtOnce();

    /// <summary>Runs one frame of 1/60 second.</summary>
    public void Frame()
    {
        _time.Advance(FrameTime);
        App.Lifecycle.Update(IsHidden, HasFocus);
        if (!IsHidden) _app.Frame();
    }

    /// <summary>Runs frames for this many seconds.</summary>
    public void Run(double seconds)
    {
        for (var frames = (int)Math.Ceiling(seconds / FrameTime); frames > 0; frames--) Frame();
    }

    /// <summary>Whether a label shows exactly this text, even if the player would have to scroll to it.</summary>
    public bool Sees(string text) => Find(text) is not null;

    /// <summary>Clicks the topmost label with exactly this text.</summary>
    public void Tap(string text) => Tap(Find(text) ?? throw new InvalidOperationException($"The screen doesn't show \"{text}\""));

    /// <summary>Clicks the middle of a node, or whatever covers it.</summary>
    public void Tap(IHasNode item) => Tap(item.Node.ScreenRect.Center);

    public void Tap(Vector2 position)
    {
        App.Pointer.Press(position);
        Frame();
        App.Pointer.Release(position);
        Frame();
    }

    /// <summary>Draws the screen at this number of pixels per unit.</summary>
    public SKBitmap Draw(float scale = 0.5f)
    {
        var bitmap = new SKBitmap((int)(Screen.Size.X * scale), (int)(Screen.Size.Y * scale), SKImageInfo.PlatformColorType, SKAlphaType.Premul);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Black);
        Draw(canvas, scale);
        return bitmap;
    }

    public void Draw(SKCanvas canvas, float scale) =>
        _app.Draw(canvas, new Matrix3x2(scale, 0, 0, -scale, 0, Screen.Size.Y * scale));

    public void SavePicture(string file, float scale = 0.5f)
    {
        using var bitmap = Draw(scale);
        using var stream = File.Create(file);
        bitmap.Encode(stream, SKEncodedImageFormat.Png, 100);
    }

    static Label? Find(string text) =>
        App.Scenes.Root.FindAll<Label>().LastOrDefault(label => label.Node.ActiveInHierarchy && label.Characters == text);

    public void Dispose()
    {
        _app.Dispose();
        _temporaryData?.Delete(recursive: true);
    }
}
