namespace LocalServer.Shop;

/// <summary>A pack of cash with its bonus.</summary>
sealed record Pack(string Id, string Title, string Description, int Cash)
{
    public int BonusCash { get; init; }
    public int BonusGems { get; init; }
    public bool IsHit { get; init; }
    public bool IsOffer { get; init; }
    public bool IsOnlyOnce { get; init; }

    public long Cents => Cash * 100L;

    /// <summary>Product ID in the app stores.</summary>
    public string StoreId => $"game.zentrix.{Id}";
}
