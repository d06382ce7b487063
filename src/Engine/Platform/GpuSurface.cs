using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Velkor.Engine.Platform;

/// <summary>Draws with the graphics card, through OpenGL.</summary>
sealed unsafe class GpuSurface : WindowSurface
{
    /// <summary>The stencil size that the window must be created with.</summary>
    public const int StencilBits = 8;

    const uint GlRenderer = 0x1F01;
    const uint GlRgba8 = 0x8058;

    static readonly string[] SoftwareRenderers = ["llvmpipe", "softpipe", "swrast", "swiftshader", "software", "gdi generic"];

    readonly SDL_Window* _window;
    readonly SDL_GLContextState* _gl;
    readonly GRContext _context;
    GRBackendRenderTarget? _target;
    SKSurface? _surface;

    GpuSurface(SDL_Window* window, SDL_GLContextState* gl, GRContext context)
    {
        _window = window;
        _gl = gl;
        _context = context;
        SDL_GL_SetSwapInterval(1);
    }

    /// <summary>False when there is certainly no GPU. Asking OpenGL instead would load a compiler that stays in memory.</summary>
    public static bool MayExist => !OperatingSystem.IsLinux() || Array.Exists(["/dev/dri", "/dev/nvidiactl", "/dev/dxg"], Path.Exists);

    /// <summary>Returns null without a GPU: Skia's CPU renderer is faster than software OpenGL.</summary>
    public static GpuSurface? TryCreate(SDL_Window* window)
    {
        if (!MayExist) return null;
        var gl = SDL_GL_CreateContext(window);
        if (gl is null) return null;
        var context = IsSoftware() ? null : GRContext.CreateGl(GRGlInterface.Create(name => SDL_GL_GetProcAddress(name)));
        if (context is not null) return new GpuSurface(window, gl, context);
        SDL_GL_DestroyContext(gl);
        return null;
    }

    public override bool IsLost => _context.IsAbandoned;

    public override SKCanvas Begin(SKSizeI size)
    {
        if (_surface is null || _target!.Size != size) Create(size);
        _surface!.Canvas.ResetMatrix();
        return _surface.Canvas;
    }

    public override SKSurface End() => _surface!;

    public override void Present()
    {
        _context.Flush();
        // Fails after the GPU driver has restarted.
        if (!SDL_GL_SwapWindow(_window)) _context.AbandonContext();
    }

    public override void Dispose()
    {
        Release();
        _context.Dispose();
        SDL_GL_DestroyContext(_gl);
    }

    static bool IsSoftware()
    {
        var getString = (delegate* unmanaged<uint, byte*>)SDL_GL_GetProcAddress("glGetString");
        var renderer = getString is null ? null : Marshal.PtrToStringUTF8((nint)getString(GlRenderer));
        return renderer is null || SoftwareRenderers.Any(name => renderer.Contains(name, StringComparison.OrdinalIgnoreCase));
    }

    void Create(SKSizeI size)
    {
        Release();
        // Cached images depend on the window size; the old ones would stay in GPU memory.
        _context.PurgeUnlockedResources(scratchResourcesOnly: false);
        _target = new GRBackendRenderTarget(size.Width, size.Height, sampleCount: 0, StencilBits, new GRGlFramebufferInfo(0, GlRgba8));
        _surface = SKSurface.Create(_context, _target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
    }

    void Release()
    {
        _surface?.Dispose();
        _target?.Dispose();
    }
}
