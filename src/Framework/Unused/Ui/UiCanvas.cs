using Velkor.Engine.Nodes;

namespace Velkor.Framework.Unused.Ui;

/// <summary>Says how many units of the screen one unit of the interface below it takes.</summary>
public sealed class UiCanvas : Component
{
    public float ScaleFactor { get; set; } = 1;

    /// <summary>What the nearest canvas above says; 1 where there is none.</summary>
    public static float ScaleAt(IHasNode item) => item.Node.FindAbove<UiCanvas>()?.ScaleFactor ?? 1;
}
