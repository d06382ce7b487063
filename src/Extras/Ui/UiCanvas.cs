using Velkor.Engine.Nodes;

namespace Velkor.Extras.Ui;

/// <summary>Defines the scale of the UI below its node: screen units per UI unit.</summary>
public sealed class UiCanvas : Component
{
    public float ScaleFactor { get; set; } = 1;

    /// <summary>The scale factor of the nearest canvas above the item; 1 if there is none.</summary>
    public static float ScaleAt(IHasNode item) => item.Node.FindAbove<UiCanvas>()?.ScaleFactor ?? 1;
}
