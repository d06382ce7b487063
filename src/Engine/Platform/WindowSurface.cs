using SkiaSharp;

namespace Velkor.Engine.Platform;

/// <summary>What is drawn on to be seen in the window.</summary>
abstract class WindowSurface : IDisposable
{
    /// <summary>Nothing drawn here is seen any more.</summary>
    public virtual bool IsLost => false;

    /// <summary>Where a frame is drawn, for a window of this size in pixels; what was drawn last may be gone.</summary>
    public abstract SKCanvas Begin(SKSizeI size);

    /// <summary>The frame is complete, and can be seen on this surface.</summary>
    public abstract SKSurface End();

    /// <summary>Brings what was drawn to the display.</summary>
    public abstract void Show();

    public abstract void Dispose();
}
