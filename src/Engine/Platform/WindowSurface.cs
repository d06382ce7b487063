using SkiaSharp;

namespace Velkor.Engine.Platform;

/// <summary>The surface on which the window's frames are drawn, by the GPU or the CPU.</summary>
abstract class WindowSurface : IDisposable
{
    /// <summary>True when the graphics context is lost and drawing has no effect.</summary>
    public virtual bool IsLost => false;

    /// <summary>Returns the canvas for the next frame, for a window of this size in pixels. The previous content may be lost.</summary>
    public abstract SKCanvas Begin(SKSizeI size);

    /// <summary>Completes the frame, and returns the surface that holds it.</summary>
    public abstract SKSurface End();

    /// <summary>Presents the frame on the display.</summary>
    public abstract void Present();

    public abstract void Dispose();
}
