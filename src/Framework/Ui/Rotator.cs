/*
 * Advances its node's angle on each update by the speed times the frame time, so the frame rate
 * doesn't change the speed.
 */
using Velkor.Engine;
using Velkor.Engine.Nodes;

namespace Velkor.Framework.Ui;

/// <summary>Rotates its node continuously.</summary>
public sealed class Rotator : Component
{
    /// <summary>Counter-clockwise.</summary>
    public required float DegreesPerSecond { get; init; }

    /// <summary>
    /// The remainder keeps the angle from growing without end: 350 plus 20 gives 10.
    /// </summary>
    protected override void OnUpdate() => Node.Rotation = (Node.Rotation + DegreesPerSecond * App.Clock.DeltaTime) % 360;
}
