using Velkor.Engine.Drawing;
using Velkor.Engine.World;

namespace Velkor.Zentrix.Ads.Local;

/// <summary>An invented product. Its texts are the terms "Ads.NAME" and "Ads.NAMELine".</summary>
sealed record AdProduct(string Name)
{
    public required Color Light { get; init; }
    public required Color Dark { get; init; }

    /// <summary>The particles that float around the product.</summary>
    public required ParticleStyle Particles { get; init; }

    /// <summary>Starts the endless animation of the product's picture.</summary>
    public required Action<Node> Animate { get; init; }
}
