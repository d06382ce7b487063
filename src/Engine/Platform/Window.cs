using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using Velkor.Engine.Art;
using Velkor.Engine.Timing;
using static SDL.SDL3;

namespace Velkor.Engine.Platform;

/// <summary>The window, and the main loop of the program.</summary>
public sealed unsafe class Window : IDisposable
{
    const int PausedWaitMilliseconds = 100;
    const float ShareOfDisplay = 0.9f;
    const int IconSize = 128;

    // Wayland doesn't report that a window is minimized, only that no part of it is visible.
    const SDL_WindowFlags HiddenFlags = SDL_WindowFlags.SDL_WINDOW_HIDDEN | SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_OCCLUDED;

    // A common divisor of the screen's width and height.
    const int AspectDivisor = 120;

    readonly SDL_Window* _window;
    readonly WindowEvents _events;
    readonly Letterbox _letterbox;
    WindowSurface _surface;
    Viewport _viewport;
    string? _pictureFile;
    bool _mustDraw = true;
    ulong _nextFrame;

    /// <summary><paramref name="background"/> also fills the letterbox area, where the window is wider or higher than the screen.</summary>
    public Window(string title, Picture background)
    {
        // Desktops that don't know the program show its identifier as the name.
        SDL_SetAppMetadata(title, null, title);
        // On X11, Skia crashes in an OpenGL context that was created without EGL.
        if (OperatingSystem.IsLinux()) SDL_SetHint(SDL_HINT_VIDEO_FORCE_EGL, "1"u8);
        // On Wayland, GNOME doesn't tell windows that they are minimized, and gives them neither a border nor an icon.
        if (Environment.GetEnvironmentVariable("XDG_CURRENT_DESKTOP")?.Contains("GNOME") == true)
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "x11,wayland"u8);
        // Without this variable there is no Wayland either, and looking for it prints an error.
        if (OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") is null)
        {
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "x11"u8);
            // There is no D-Bus session either, and looking for one would start it.
            SDL_setenv_unsafe("DBUS_SESSION_BUS_ADDRESS"u8, "disabled:"u8, 0);
        }
        // Closing the window must not send QUIT, because the game may ask first. QUIT then comes only from the system.
        SDL_SetHint(SDL_HINT_QUIT_ON_LAST_WINDOW_CLOSE, "0"u8);
        // The click that activates the window also counts as a click in the game, as in other programs.
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"u8);
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO)) throw new NoDisplayException(SDL_GetError() ?? "");
        if (SDL_GetCurrentVideoDriver() == "x11") X11ErrorHandler.Install();
        _window = Open(title);
        SetX11Class(_window, title);
        _surface = (WindowSurface?)GpuSurface.TryCreate(_window) ?? new CpuSurface(_window);
        _events = new WindowEvents(_window);
        _letterbox = new Letterbox(background);
        UpdateViewport();
    }

    /// <summary>Runs the program until the player closes it, or until <see cref="Lifecycle.Quit"/> is called.</summary>
    public void Run(App app)
    {
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Quit);
        using var hangUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, Quit);
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Quit);
        SystemShutdown.Watch(_window);
        using var notifications = OperatingSystem.IsLinux() ? new DesktopNotifications(SDL_GetWindowTitle(_window) ?? "") : null;
        if (notifications is not null) App.Device.Notifications.Connect(notifications);
        App.Device.Notifications.Pressed += _ => BringToFront();
        _nextFrame = SDL_GetTicksNS();
        while (!App.Lifecycle.IsQuitting)
        {
            HandleEvents();
            var flags = SDL_GetWindowFlags(_window);
            App.Lifecycle.Update(
                isHidden: (flags & HiddenFlags) != 0,
                windowHasFocus: flags.HasFlag(SDL_WindowFlags.SDL_WINDOW_INPUT_FOCUS));
            KeepAwake(App.Screen.StaysAwake && App.Lifecycle is { HasFocus.Value: true, IsPaused.Value: false });
            if (App.Lifecycle.IsPaused.Value)
            {
                SDL_WaitEventTimeout(null, PausedWaitMilliseconds);
                continue;
            }

            app.Frame();
            _events.UpdateTextInput();
            Draw(app);
            WaitForNextFrame();
        }

        SDL_HideWindow(_window);
    }

    /// <summary>Saves a screenshot of the window at the end of this frame.</summary>
    public void SavePicture(string file) => (_pictureFile, _mustDraw) = (file, true);

    /// <summary>Sets the icon for taskbars and window lists.</summary>
    public void SetIcon(Picture icon)
    {
        using var pixels = icon.CopyPixels(IconSize);
        var surface = SDL_CreateSurfaceFrom(IconSize, IconSize, SDL_PIXELFORMAT_RGBA32, pixels.GetPixels(), pixels.RowBytes);
        SDL_SetWindowIcon(_window, surface);
        SDL_DestroySurface(surface);
    }

    /// <summary>Restores the window and brings it to the front. May be called from any thread.</summary>
    public void BringToFront()
    {
        SDL_Event e = default;
        e.type = (uint)SDL_EventType.SDL_EVENT_USER;
        SDL_PushEvent(&e);
    }

    public void Dispose()
    {
        _letterbox.Dispose();
        _surface.Dispose();
        SDL_DestroyWindow(_window);
        SDL_Quit();
    }

    static void Quit(PosixSignalContext signal)
    {
        signal.Cancel = true;
        App.Lifecycle.Quit();
    }

    static SDL_Window* Open(string title)
    {
        const SDL_WindowFlags Flags = SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        SDL_Rect display = default;
        if (!SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &display)) display = new() { w = 1280, h = 1024 };
        // Exactly the screen's aspect ratio, so that there is no letterbox.
        var aspect = Screen.Size / AspectDivisor;
        var size = (int)Math.Min(display.h * ShareOfDisplay / aspect.Y, display.w * ShareOfDisplay / aspect.X);
        var (w, h) = (size * (int)aspect.X, size * (int)aspect.Y);

        // Skia needs a stencil buffer for clipping.
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, GpuSurface.StencilBits);
        var window = GpuSurface.MayExist ? SDL_CreateWindow(title, w, h, Flags | SDL_WindowFlags.SDL_WINDOW_OPENGL) : null;
        if (window is null) window = SDL_CreateWindow(title, w, h, Flags);
        if (window is null) throw new NoDisplayException(SDL_GetError() ?? "");
        SDL_SetWindowMinimumSize(window, w / 3, h / 3);
        return window;
    }

    /// <summary>Sets the X11 window class; the default is the name of the executable, which is often dotnet.</summary>
    static void SetX11Class(SDL_Window* window, string title)
    {
        var properties = SDL_GetWindowProperties(window);
        var display = SDL_GetPointerProperty(properties, SDL_PROP_WINDOW_X11_DISPLAY_POINTER, 0);
        if (display == 0) return;
        XSetClassHint(display, (nint)SDL_GetNumberProperty(properties, SDL_PROP_WINDOW_X11_WINDOW_NUMBER, 0), [title.ToLowerInvariant(), title]);
    }

    [DllImport("libX11.so.6")]
    static extern int XSetClassHint(nint display, nint window, string[] nameAndClass);

    void HandleEvents()
    {
        SDL_Event e;
        while (SDL_PollEvent(&e))
        {
            switch (e.Type)
            {
                case SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                    App.Lifecycle.Close();
                    // The game asks for confirmation, so the window must be visible.
                    if (!App.Lifecycle.IsQuitting) BringToFront();
                    break;
                case SDL_EventType.SDL_EVENT_QUIT:
                    App.Lifecycle.Quit();
                    break;
                // Sent by BringToFront.
                case SDL_EventType.SDL_EVENT_USER:
                    if (SDL_GetWindowFlags(_window).HasFlag(SDL_WindowFlags.SDL_WINDOW_MINIMIZED)) SDL_RestoreWindow(_window);
                    SDL_RaiseWindow(_window);
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED:
                case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                    _mustDraw = true;
                    break;
                default:
                    _events.Handle(e, _viewport);
                    break;
            }
        }
    }

    void UpdateViewport()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(_window, &width, &height);
        _viewport = Viewport.Within(new(width, height));
    }

    void Draw(App app)
    {
        if (!_mustDraw && !app.HasChanged) return;
        _mustDraw = false;
        UpdateViewport();
        var canvas = _surface.Begin(_viewport.Window);
        _letterbox.Draw(canvas, _viewport);
        canvas.Save();
        canvas.ClipRect(_viewport.Area);
        app.Draw(canvas, _viewport.ToWindow);
        canvas.Restore();
        canvas.Save();
        canvas.ClipRect(_viewport.Area, SKClipOperation.Difference);
        app.DrawLetterboxOverlays(canvas);
        canvas.Restore();
        var surface = _surface.End();
        if (_pictureFile is not null) Save(surface, _pictureFile);
        _surface.Present();
        if (!_surface.IsLost) return;
        _surface.Dispose();
        _surface = new CpuSurface(_window);
        _mustDraw = true;
    }

    void Save(SKSurface surface, string file)
    {
        _pictureFile = null;
        using var picture = surface.Snapshot();
        using var data = picture.Encode(SKEncodedImageFormat.Png, 100);
        using var stream = File.Create(file);
        data.SaveTo(stream);
    }

    static void KeepAwake(bool isAwake)
    {
        if (SDL_ScreenSaverEnabled() != isAwake) return;
        if (isAwake) SDL_DisableScreenSaver();
        else SDL_EnableScreenSaver();
    }

    // With vsync, frame times differ slightly from the target; such small differences are ignored.
    void WaitForNextFrame()
    {
        var frameTime = SDL_NS_PER_SECOND / (ulong)App.Screen.TargetFrameRate;
        _nextFrame = Math.Max(_nextFrame + frameTime, SDL_GetTicksNS());
        // Runs posted continuations while waiting; otherwise a chain of server calls would take one frame per call.
        while (TimeLeft() / SDL_NS_PER_MS is > 0 and var milliseconds && MainThread.WaitForPosted((int)milliseconds))
            MainThread.RunPosted();
        if (TimeLeft() > frameTime / 10) SDL_DelayNS(TimeLeft());
    }

    ulong TimeLeft() => _nextFrame - Math.Min(_nextFrame, SDL_GetTicksNS());
}
