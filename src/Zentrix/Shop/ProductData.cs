using System.Globalization;
using Newtonsoft.Json;

namespace Velkor.Zentrix.Shop;

/// <summary>A pack that the shop sells. Its amounts travel as texts and are read as decimals, so that no cent gets lost.</summary>
public sealed record ProductData
{
    const string HARD_CURRENCY = "token";
    const string GEMS_CURRENCY = "ticket";

    public string id { get; init; } = "";

    /// <summary>What this device's app store calls the pack; empty until that store has told.</summary>
    public string? store_id { get; init; }

    public string? title { get; init; }
    public string? description { get; init; }
    public Dictionary<string, string?>? items { get; init; }

    /// <summary>What comes on top.</summary>
    public Dictionary<string, string?>? bonus { get; init; }

    public InApp iap { get; init; }
    public string? image_url { get; init; }
    public string? local_price { get; init; }
    public string? local_currency { get; init; }
    public bool is_hit { get; init; }
    public bool is_offer { get; init; }
    public bool is_only_once { get; init; }

    /// <summary>The pack says how much cash it holds, even if that is none; others aren't sold.</summary>
    [JsonIgnore]
    public bool HasDeposit => items?.ContainsKey(HARD_CURRENCY) == true;

    [JsonIgnore]
    public decimal Deposit => Read(items, HARD_CURRENCY);

    [JsonIgnore]
    public decimal BonusCash => Read(bonus, HARD_CURRENCY);

    [JsonIgnore]
    public uint BonusGems => (uint)Read(bonus, GEMS_CURRENCY);

    [JsonIgnore]
    public decimal Price => Read(local_price);

    /// <summary>What the player pays, in the currency in which they pay.</summary>
    [JsonIgnore]
    public string PriceText => local_currency is null or "USD" ? Amounts.Money(Price) : $"{Price:N2} {local_currency}";

    static decimal Read(Dictionary<string, string?>? amounts, string currency) => Read(amounts?.GetValueOrDefault(currency));

    static decimal Read(string? amount) =>
        decimal.TryParse(amount, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out var number) ? number : 0;

    /// <summary>The pack's names in the app stores.</summary>
    public readonly record struct InApp(string? app_store_product_id, string? google_play_product_id);
}
