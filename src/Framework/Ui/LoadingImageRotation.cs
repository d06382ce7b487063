using Velkor.Engine;
using Velkor.Engine.Nodes;

namespace Velkor.Framework.Ui;

/// <summary>Turns its node for as long as it shows.</summary>
public sealed class LoadingImageRotation : Component
{
    /// <summary>In degrees per second, counter-clockwise.</summary>
    public required float RotationSpeed { get; init; }

    protected override void OnUpdate() => Node.Rotation = (Node.Rotation + RotationSpeed * App.Clock.DeltaTime) % 360;
}
