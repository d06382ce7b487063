using System.Globalization;

namespace Velkor.Zentrix.Sessions.Analytics;

/// <summary>Reads what an event carries; what is absent or can't be read counts as empty or 0.</summary>
static class DictionaryConvertExtensions
{
    public static string AsString(this IReadOnlyDictionary<string, object> data, string name) => AnalyticsText.Of(data.GetValueOrDefault(name));

    public static int AsInt(this IReadOnlyDictionary<string, object> data, string name) =>
        int.TryParse(data.AsString(name), CultureInfo.InvariantCulture, out var number) ? number : 0;

    public static double AsDouble(this IReadOnlyDictionary<string, object> data, string name) =>
        double.TryParse(data.AsString(name), NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : 0;

    /// <summary>What a purchase cost: in the buyer's own money where that is known, else in dollars.</summary>
    public static (string Amount, string Currency) GetPrice(this IReadOnlyDictionary<string, object> data) =>
        (data.AsString(data.ContainsKey("local_price") ? "local_price" : "deposit_amount"),
            data.ContainsKey("local_currency") ? data.AsString("local_currency") : "USD");
}
