using Velkor.Zentrix.Net;

namespace Velkor.Zentrix.Rewards;

/// <summary>A present that comes back some time after it was claimed.</summary>
/// <param name="id">What the server and analytics call it.</param>
/// <param name="name">What the log calls it.</param>
public sealed class Gift(string id, string name)
{
    public string Id => id;

    public string Name => name;

    /// <summary>Empty while there is none.</summary>
    public ObservableValue<GiftOffer?> Offer { get; } = new();

    internal IdempotencyKey Claim { get; set; } = new();

    /// <summary>The offer for which the player has watched what it asks for. A lost claim costs no second time.</summary>
    internal DateTimeOffset? Watched { get; set; }
}
