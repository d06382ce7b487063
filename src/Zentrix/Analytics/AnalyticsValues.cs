namespace Velkor.Zentrix.Analytics;

/// <summary>Constants for event parameters.</summary>
public static class AnalyticsValues
{
    public const string CurrencyGems = "gems_currency";
    public const string CurrencyHard = "hard_currency";
    public const string DefaultPurchaseSource = "unknown";
    public const string PurchaseBankSuccessStatus = "success";
    public const string PurchaseBankDeclineStatus = "decline";
    public const string LastOnboardingStep = "meta_wait_result_close";
}
