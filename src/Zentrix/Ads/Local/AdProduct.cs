using Velkor.Engine.Drawing;
using Velkor.Engine.World;

namespace Velkor.Zentrix.Ads.Local;

/// <summary>Something that nobody can buy. Its texts are the terms "Ads.NAME" and "Ads.NAMELine".</summary>
sealed record AdProduct(string Name)
{
    public required Color Light { get; init; }
    public required Color Dark { get; init; }

    /// <summary>What drifts around it.</summary>
    public required ParticleStyle Air { get; init; }

    /// <summary>Sets its picture moving, for ever.</summary>
    public required Action<Node> Move { get; init; }
}
