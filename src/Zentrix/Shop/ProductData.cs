using System.Globalization;
using System.Runtime.Serialization;
using Newtonsoft.Json;

namespace Velkor.Zentrix.Shop;

/// <summary>A pack in the shop. Amounts are sent as strings and parsed as decimals, to avoid rounding errors.</summary>
public sealed record ProductData
{
    const string HardCurrency = "token";
    const string GemsCurrency = "ticket";

    public string Id { get; init; } = "";

    public string? Title { get; init; }
    public Dictionary<string, string?>? Items { get; init; }

    /// <summary>Bonus amounts, by currency.</summary>
    public Dictionary<string, string?>? Bonus { get; init; }

    public InApp Iap { get; init; }
    public string? LocalPrice { get; init; }
    public string? LocalCurrency { get; init; }
    public bool IsHit { get; init; }
    public bool IsOffer { get; init; }
    public bool IsOnlyOnce { get; init; }

    /// <summary>Whether the pack has a cash amount, which may be 0. Packs without one aren't sold.</summary>
    [JsonIgnore]
    public bool HasDeposit => Items?.ContainsKey(HardCurrency) == true;

    [JsonIgnore]
    public decimal Deposit => Read(Items, HardCurrency);

    [JsonIgnore]
    public decimal BonusCash => Read(Bonus, HardCurrency);

    [JsonIgnore]
    public uint BonusGems => (uint)Read(Bonus, GemsCurrency);

    [JsonIgnore]
    public decimal Price => Read(LocalPrice);

    /// <summary>The price in the player's currency.</summary>
    [JsonIgnore]
    public string PriceText => LocalCurrency is null or "USD" ? Amounts.Money(Price) : $"{Price:N2} {LocalCurrency}";

    /// <summary>Throws an exception for an invalid amount, so that the pack is left out of the list.</summary>
    [OnDeserialized]
    void Check(StreamingContext context) => _ = ((uint)Deposit, (uint)BonusCash, BonusGems, Price);

    static decimal Read(Dictionary<string, string?>? amounts, string currency) => Read(amounts?.GetValueOrDefault(currency));

    static decimal Read(string? amount) =>
        string.IsNullOrEmpty(amount) ? 0 : decimal.Parse(amount, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture);

    /// <summary>Product IDs in the app stores.</summary>
    public readonly record struct InApp(string? AppStoreProductId, string? GooglePlayProductId);
}
