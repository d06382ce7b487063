using SkiaSharp;

namespace Velkor.Engine.Platform;

/// <summary>What is drawn on to be seen in the window.</summary>
abstract class WindowSurface : IDisposable
{
    /// <summary>True when <see cref="Show"/> waits until the display is ready for the next picture.</summary>
    public abstract bool WaitsForDisplay { get; }

    /// <summary>The surface for a window of so many pixels; what was drawn last may be gone.</summary>
    public abstract SKSurface Prepare(int width, int height);

    /// <summary>Brings what was drawn to the display.</summary>
    public abstract void Show();

    public abstract void Dispose();
}
