namespace Velkor.Zentrix.Analytics.Services;

/// <summary>Reads event parameters. Missing ones count as empty.</summary>
static class EventParameterExtensions
{
    public static string AsString(this IReadOnlyDictionary<string, object> data, string name) => AnalyticsText.Of(data.GetValueOrDefault(name));

    /// <summary>Price of a purchase: in the local currency if known, otherwise in dollars.</summary>
    public static (string Amount, string Currency) GetPrice(this IReadOnlyDictionary<string, object> data) =>
        (data.AsString(data.ContainsKey("local_price") ? "local_price" : "deposit_amount"),
            data.ContainsKey("local_currency") ? data.AsString("local_currency") : "USD");
}
