using Velkor.Engine;
using Velkor.Framework.Lifetime;

namespace Velkor.Extras.Console;

/// <summary>Shows and hides the scene's <see cref="FpsMeter"/>, if there is one. It starts hidden.</summary>
public sealed class PerformanceOverlay : BaseDisposable
{
    public PerformanceOverlay() => ShowOverlay(false);

    public void ShowOverlay(bool show)
    {
        if (App.Scenes.Root.Find<FpsMeter>() is { } overlay) overlay.Node.Active = show;
    }
}
