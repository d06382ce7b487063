using System.Globalization;
using static Velkor.Zentrix.Analytics.AnalyticsValues;

namespace Velkor.Zentrix.Analytics.Services;

/// <summary>Facebook receives the same events as AppsFlyer, under the standard names that it optimizes ads for.</summary>
sealed class FacebookAnalyticsService : IAnalyticsService
{
    const string Name = "facebook";

    readonly EventLog _log;
    readonly Dictionary<string, object> _userProperties = [];

    public FacebookAnalyticsService(EventLog log)
    {
        _log = log;
        AnalyticsGuard.Run(() => log.Write<object>(Name, "activate_app", []));
    }

    public void Send(string eventName, IReadOnlyDictionary<string, object> data)
    {
        if (GetStandardName(eventName, data) is not { } name) return;

        var parameters = new Dictionary<string, object>(data);
        foreach (var (property, value) in _userProperties) parameters[property] = value;

        var (amount, currency) = data.GetPrice();
        if (eventName == "purchase_bank" && decimal.TryParse(amount, NumberStyles.Float, CultureInfo.InvariantCulture, out var price))
            _log.Write(Name, "purchase", parameters.Prepend(new("currency", currency)).Prepend(new("amount", price)));
        else
            _log.Write(Name, name, parameters);
    }

    public void SetUserProperties(IReadOnlyDictionary<string, object> data)
    {
        foreach (var (name, value) in data) _userProperties[name] = value;
    }

    public void SetUserId(string id) { }

    public void ForgetUser() => _userProperties.Clear();

    static string? GetStandardName(string eventName, IReadOnlyDictionary<string, object> data) => eventName switch
    {
        "tutorial_step_complete" when data.AsString("step") == LastOnboardingStep => "fb_mobile_tutorial_completion",
        "game_start" => "fb_mobile_content_view",
        "game_end" => "fb_mobile_level_achieved",
        "ad_watch_finish" => "fb_mobile_spent_credits",
        "currency_earn" when data.AsString("type") == CurrencyHard => "fb_mobile_achievement_unlocked",
        "purchase_bank" when data.AsString("purchase_status") == PurchaseBankSuccessStatus => eventName,
        "withdraw_request" => "fb_mobile_initiated_checkout",
        _ => null,
    };
}
