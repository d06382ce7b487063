using Velkor.Engine.Nodes;

namespace Velkor.Framework.Ui;

/// <summary>A bar that fills from the left.</summary>
public sealed class ProgressBar : Component
{
    public required Node ProgressBarImage { get; init; }

    /// <summary>The progress set last, from 0 to 1.</summary>
    public float State { get; private set; }

    public void UpdateProgress(float newState)
    {
        State = newState;
        ProgressBarImage.AnchorMax = ProgressBarImage.AnchorMax with { X = newState };
    }
}
