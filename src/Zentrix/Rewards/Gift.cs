namespace Velkor.Zentrix.Rewards;

/// <summary>A gift that can be claimed again after a cooldown.</summary>
/// <param name="id">The ID on the server and in analytics.</param>
/// <param name="name">The name in log messages.</param>
public sealed class Gift(string id, string name)
{
    public string Id => id;

    public string Name => name;

    /// <summary>Name of the item picture.</summary>
    public required string Picture { get; init; }

    /// <summary>Prefix of the terms for title and message.</summary>
    public required string Term { get; init; }

    /// <summary>Text and icon of the button.</summary>
    public required (string Term, string Icon) Action { get; init; }

    /// <summary>Null if there is no offer.</summary>
    public ObservableValue<GiftOffer?> Offer { get; } = new();

    /// <summary>The claim date of the offer whose ads were watched, so that a failed claim doesn't require them again.</summary>
    internal DateTimeOffset? AdsWatchedFor { get; set; }
}
