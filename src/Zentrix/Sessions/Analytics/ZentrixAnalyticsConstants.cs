/*
 * Keeps fixed parameter values, such as currencies and purchase statuses, in one place, so that
 * callers spell them alike; a changed text shows up in the events as a different value.
 */
namespace Velkor.Zentrix.Sessions.Analytics;

public static class ZentrixAnalyticsConstants
{
    /// <summary>Values that callers give as parameters.</summary>
    public static class Values
    {
        public const string CURRENCY_GEMS = "gems_currency";
        public const string CURRENCY_HARD = "hard_currency";
        public const string DEFAULT_PURCHASE_SOURCE = "unknown";
        public const string PURCHASE_BANK_SUCCESS_STATUS = "success";
        public const string PURCHASE_BANK_DECLINE_STATUS = "decline";
        public const string LAST_ONBOARDING_STEP = "meta_wait_result_close";
    }
}
