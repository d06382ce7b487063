namespace LocalServer.Shop;

/// <summary>Cash for sale, and what comes on top of it.</summary>
sealed record Pack(string Id, string Title, string Description, int Cash)
{
    public int BonusCash { get; init; }
    public int BonusGems { get; init; }
    public bool IsHit { get; init; }
    public bool IsOffer { get; init; }
    public bool IsOnlyOnce { get; init; }

    public long Cents => Cash * 100L;

    /// <summary>What the app stores call it.</summary>
    public string StoreId => $"game.zentrix.{Id}";
}
