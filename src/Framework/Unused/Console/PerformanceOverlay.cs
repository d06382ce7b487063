using Velkor.Engine;
using Velkor.Framework.Lifetime;

namespace Velkor.Framework.Unused.Console;

/// <summary>Shows and hides the frame rate, if the scene has something that shows it. It starts hidden.</summary>
public sealed class PerformanceOverlay : BaseDisposable
{
    public PerformanceOverlay() => ShowOverlay(false);

    public void ShowOverlay(bool show)
    {
        if (App.Scenes.Top.Find<FpsMeter>() is { } overlay) overlay.Node.Active = show;
    }
}
