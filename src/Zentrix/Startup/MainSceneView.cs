using Velkor.Zentrix.Core.Data;

namespace Velkor.Zentrix.Startup;

/// <summary>What the main scene brings along.</summary>
public sealed class MainSceneView : Component
{
    public ContentStorage? ContentStorage { get; init; }

    /// <summary>All screens are built below it.</summary>
    public Node? UiRoot { get; init; }

    /// <summary>Takes all presses while it is active.</summary>
    public Node? BlockInputView { get; init; }
}
