namespace Velkor.Zentrix.Rewards;

/// <summary>A present that comes back some time after it was claimed.</summary>
/// <param name="id">What the server and analytics call it.</param>
/// <param name="name">What the log calls it.</param>
public sealed class Gift(string id, string name)
{
    public string Id => id;

    public string Name => name;

    /// <summary>The item that stands for it.</summary>
    public required string Picture { get; init; }

    /// <summary>Its title and message are shown.</summary>
    public required string Term { get; init; }

    /// <summary>What a press on its button does.</summary>
    public required (string Term, string Icon) Action { get; init; }

    /// <summary>Empty while there is none.</summary>
    public ObservableValue<GiftOffer?> Offer { get; } = new();

    /// <summary>The offer for which the player has watched what it asks for. A lost claim costs no second time.</summary>
    internal DateTimeOffset? Watched { get; set; }
}
