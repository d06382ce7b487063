using static Velkor.Zentrix.Analytics.AnalyticsValues;

namespace Velkor.Zentrix.Analytics.Services;

/// <summary>AppsFlyer receives only the events that show a player's value, some of them under its own names.</summary>
sealed class AppsFlyerAnalyticsService(EventLog log) : IAnalyticsService
{
    const string Name = "appsflyer";
    const string DeviceIdKey = "APPSFLYER_DEVICE_ID";

    readonly Dictionary<string, string> _userProperties = [];

    /// <summary>AppsFlyer's ID for this device.</summary>
    public static string DeviceId
    {
        get
        {
            var preferences = App.Storage.Preferences;
            if (!preferences.Has(DeviceIdKey)) preferences.Set(DeviceIdKey, Guid.NewGuid().ToString());
            return preferences.Get(DeviceIdKey, "");
        }
    }

    public void Send(string eventName, IReadOnlyDictionary<string, object> data)
    {
        var values = new Dictionary<string, string>(_userProperties);
        foreach (var (name, value) in data) values[name] = AnalyticsText.Of(value);

        switch (eventName)
        {
            case "game_start" or "game_end" or "withdraw_request":
            case "currency_earn" when data.AsString("type") == CurrencyHard:
                log.Write(Name, eventName, values);
                break;
            case "tutorial_step_complete" when data.AsString("step") == LastOnboardingStep:
                log.Write(Name, "af_tutorial_completion", new Dictionary<string, string> { ["af_success"] = "" });
                break;
            case "ad_watch_finish":
                log.Write(Name, "af_ad_view", new Dictionary<string, string>());
                break;
            case "purchase_bank" when data.AsString("purchase_status") == PurchaseBankSuccessStatus:
                if (TryGetPurchase(data) is { } purchase) log.Write(Name, "af_purchase", purchase);
                else log.Write(Name, eventName, values);
                break;
        }
    }

    public void SetUserProperties(IReadOnlyDictionary<string, object> data)
    {
        foreach (var (name, value) in data) _userProperties[name] = AnalyticsText.Of(value);
    }

    public void SetUserId(string id) => log.WriteUserId(Name, id);

    public void ForgetUser() => _userProperties.Clear();

    // Null if the price or the product is missing.
    static Dictionary<string, string>? TryGetPurchase(IReadOnlyDictionary<string, object> data)
    {
        var (amount, currency) = data.GetPrice();
        var product = data.AsString("product_id");
        if (amount == "" || product == "") return null;

        var purchase = new Dictionary<string, string>
        {
            ["af_revenue"] = amount,
            ["af_currency"] = currency,
            ["af_quantity"] = "1",
            ["af_content_id"] = product,
        };
        if (data.AsString("transaction_id") is { Length: > 0 } transaction)
            purchase["af_order_id"] = purchase["af_receipt_id"] = transaction;
        return purchase;
    }
}
