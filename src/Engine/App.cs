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
    static App? _current;

    readonly Clock _clock;
    readonly Scenes _scenes;
    readonly TweenPlayer _tweens;
    readonly Sounds _sounds;
    readonly ComponentUpdater _components = new();
    readonly Renderer _renderer = new();
    readonly Pointer _pointer = new();
    readonly Keyboard _keyboard = new();
    readonly Screen _screen = new();
    readonly Lifecycle _lifecycle = new();
    readonly FileStorage _storage;
    readonly Device _device;

    public App(TimeProvider time, FileStorage storage, Device device)
    {
        if (_current is not null) throw new InvalidOperationException("The program is already running");
        _storage = storage;
        _device = device;
        _current = this;
        // Enables Skia's SIMD code. Without it, many operations take twice as long.
        SKGraphics.Init();
        MainThread.Attach();
        _clock = new Clock(time);
        _tweens = new TweenPlayer(_clock);
        _sounds = new Sounds(_clock);
        _scenes = new Scenes(Screen.Size);
    }

    public static Clock Clock => Current._clock;
    public static TweenPlayer Tweens => Current._tweens;
    public static Sounds Sounds => Current._sounds;
    public static Scenes Scenes => Current._scenes;
    public static Pointer Pointer => Current._pointer;
    public static Keyboard Keyboard => Current._keyboard;
    public static Screen Screen => Current._screen;
    public static Lifecycle Lifecycle => Current._lifecycle;
    public static FileStorage Storage => Current._storage;
    public static Device Device => Current._device;

    internal static ComponentUpdater Components => Current._components;

    static App Current => _current ?? throw new InvalidOperationException("No program runs");

    /// <summary>True when something has changed since the last draw, so that a new frame is needed.</summary>
    internal bool HasChanged => _scenes.Root.HasChanged || Layers.HaveChanged || _renderer.WantsToSharpen;

    /// <summary>Runs one frame: input, updates, tweens and layout.</summary>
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
        if (_screen.PixelScale != view.M11) _scenes.Root.RedrawAll();
        _screen.PixelScale = view.M11;
        _renderer.Draw(_scenes.Root, canvas, view);
    }

    /// <summary>Repeats full-screen overlays, such as the dimming behind a popup, on the letterbox area.</summary>
    public void DrawLetterboxOverlays(SKCanvas canvas) => _renderer.DrawLetterboxOverlays(canvas);

    public void Dispose()
    {
        if (_current != this) return;
        _lifecycle.End();
        _scenes.Root.DestroyNow();
        _sounds.Dispose();
        _storage.Preferences.Flush();
        _current = null;
    }

    // OnStart callbacks may add, move or destroy nodes, so the layout runs again until nothing is left to start.
    void Settle()
    {
        do
        {
            _scenes.DestroyQueued();
            LayoutQueue.Run();
        }
        while (_components.Start());
        _components.AddNew();
    }
}
