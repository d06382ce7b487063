using SkiaSharp;

namespace Velkor.Engine.Platform;

/// <summary>What is drawn on to be seen in the window.</summary>
abstract class WindowSurface : IDisposable
{
    /// <summary>The surface for a window of this size in pixels; what was drawn last may be gone.</summary>
    public abstract SKSurface Prepare(SKSizeI size);

    /// <summary>Brings what was drawn to the display.</summary>
    public abstract void Show();

    public abstract void Dispose();
}
