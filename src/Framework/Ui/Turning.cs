using Velkor.Engine;
using Velkor.Engine.Nodes;

namespace Velkor.Framework.Ui;

/// <summary>Turns its node for as long as it shows.</summary>
public sealed class Turning : Component
{
    /// <summary>Counter-clockwise.</summary>
    public required float DegreesPerSecond { get; init; }

    protected override void OnUpdate() => Node.Rotation = (Node.Rotation + DegreesPerSecond * App.Clock.DeltaTime) % 360;
}
