using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Velkor.Engine.Platform;

/// <summary>Draws on the CPU, directly into the window's frame buffer.</summary>
sealed unsafe class CpuSurface : WindowSurface
{
    readonly SDL_Window* _window;
    readonly ParallelPainter _painter = new();
    readonly SKPictureRecorder _recorder = new();

    public CpuSurface(SDL_Window* window)
    {
        _window = window;
        // An X server accepts the frame buffer directly; going through OpenGL would cost more than the drawing.
        if (SDL_GetCurrentVideoDriver() == "x11") SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"u8);
    }

    public override SKCanvas Begin(SKSizeI size) => _recorder.BeginRecording(new(0, 0, size.Width, size.Height), useRTree: true);

    public override SKSurface End()
    {
        using var frame = _recorder.EndRecording();
        var surface = SDL_GetWindowSurface(_window);
        if (surface is null) throw new InvalidOperationException($"The window can't be drawn in: {SDL_GetError()}");
        var info = new SKImageInfo(surface->w, surface->h, ColorType(surface->format), SKAlphaType.Opaque);
        return _painter.Paint(frame, info, surface->pixels, surface->pitch);
    }

    public override void Present() => SDL_UpdateWindowSurface(_window);

    public override void Dispose()
    {
        _painter.Dispose();
        _recorder.Dispose();
    }

    static SKColorType ColorType(SDL_PixelFormat format) => format switch
    {
        SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888 or SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888 => SKColorType.Bgra8888,
        SDL_PixelFormat.SDL_PIXELFORMAT_XBGR8888 or SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888 => SKColorType.Rgba8888,
        SDL_PixelFormat.SDL_PIXELFORMAT_XRGB2101010 or SDL_PixelFormat.SDL_PIXELFORMAT_ARGB2101010 => SKColorType.Bgra1010102,
        SDL_PixelFormat.SDL_PIXELFORMAT_RGB565 => SKColorType.Rgb565,
        _ => throw new NotSupportedException($"The display stores its colours in an unknown way: {format}"),
    };
}
