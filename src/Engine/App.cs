using System.Numerics;
using SkiaSharp;
using Velkor.Engine.Drawing;
using Velkor.Engine.Input;
using Velkor.Engine.Layout;
using Velkor.Engine.Nodes;
using Velkor.Engine.Platform;
using Velkor.Engine.Sound;
using Velkor.Engine.Storage;
using Velkor.Engine.Timing;
using Velkor.Engine.Tweens;

namespace Velkor.Engine;

/// <summary>The running program: a singleton with static access to its services.</summary>
public sealed class App : IDisposable
{
    static App? _running;

    readonly Clock _clock;
    readonly Scenes _scenes;
    readonly TweenPlayer _tweens;
    readonly Sounds _sounds;
    readonly ComponentList _components = new();
    readonly Renderer _renderer = new();
    readonly Pointer _pointer = new();
    readonly Keyboard _keyboard = new();
    readonly Screen _screen = new();
    readonly Lifecycle _lifecycle = new();
    readonly FileStorage _storage;
    readonly Device _device;

    /// <summary>Everything the program keeps lies in <paramref name="storage"/>.</summary>
    public App(TimeProvider time, FileStorage storage, Device device)
    {
        if (_running is not null) throw new InvalidOperationException("The program runs already");
        _storage = storage;
        _device = device;
        _running = this;
        // Enables Skia's SIMD code. Without it, many operations take twice as long.
        SKGraphics.Init();
        MainThread.Attach();
        _clock = new Clock(time);
        _tweens = new TweenPlayer(_clock);
        _sounds = new Sounds(_clock);
        _scenes = new Scenes(Screen.Size);
    }

    public static Clock Clock => Running._clock;
    public static TweenPlayer Tweens => Running._tweens;
    public static Sounds Sounds => Running._sounds;
    public static Scenes Scenes => Running._scenes;
    public static Pointer Pointer => Running._pointer;
    public static Keyboard Keyboard => Running._keyboard;
    public static Screen Screen => Running._screen;
    public static Lifecycle Lifecycle => Running._lifecycle;
    public static FileStorage Storage => Running._storage;
    public static Device Device => Running._device;

    internal static ComponentList Components => Running._components;

    static App Running => _running ?? throw new InvalidOperationException("No program runs");

    /// <summary>True when something changed since the last draw, so a new frame is needed.</summary>
    internal bool HasChanged => _scenes.Top.HasChanged || Layers.HaveChanged || _renderer.WantsToSharpen;

    /// <summary>Moves everything on by one frame.</summary>
    public void Frame()
    {
        _clock.BeginFrame();
        MainThread.RunPosted();
        _pointer.BeginFrame();
        _keyboard.BeginFrame();
        _components.Update();
        _tweens.Update();
        _components.LateUpdate();
        Settle();
    }

    /// <summary>Draws the frame; <paramref name="view"/> transforms screen coordinates (y up) to the canvas.</summary>
    public void Draw(SKCanvas canvas, Matrix3x2 view)
    {
        if (_screen.PixelScale != view.M11) _scenes.Top.RedrawAll();
        _screen.PixelScale = view.M11;
        _renderer.Draw(_scenes.Top, canvas, view);
    }

    /// <summary>Draws the screen's full-screen dim overlays over the letterbox area as well.</summary>
    public void DrawLetterboxOverlays(SKCanvas canvas) => _renderer.DrawLetterboxOverlays(canvas);

    public void Dispose()
    {
        if (_running != this) return;
        _lifecycle.End();
        _scenes.Top.DestroyNow();
        _sounds.Dispose();
        _storage.Preferences.Flush();
        _running = null;
    }

    // OnStart callbacks may add, move or destroy nodes, so the layout runs again until nothing is left to start.
    void Settle()
    {
        do
        {
            _scenes.DestroyWaiting();
            LayoutQueue.Run();
        }
        while (_components.Start());
        _components.TakeNew();
    }
}
