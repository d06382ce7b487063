/*
 * Reports sign-in, registration, account deletion, the ban popup and the rating prompts, each as
 * one user event through Track.
 */
namespace Velkor.Zentrix.Analytics;

// Accounts and ratings.
public sealed partial class AnalyticsEvents
{
    /// <summary>
    /// Sent without default data, so games_count and session_num, which may still be another
    /// account's, aren't attached.
    /// </summary>
    public void AccountLogin(string? oldAccountId, string newAccountId) =>
        Track("account_login", AnalyticEventType.User, new Dictionary<string, object?>
        {
            ["old_account_id"] = oldAccountId,
            ["new_account_id"] = newAccountId,
        }, isDefaultDataEnabled: false);

    public void AccountRegistration(string accountId) => TrackUser("account_registration", ("account_id", accountId));

    /// <summary>The type is "manual" or "auto".</summary>
    public void DeleteUser(string type) => TrackUser("delete_user", ("type", type));

    public void BlockedAccountShow() => TrackUser("ban_popup");

    /// <summary>
    /// Zero stars are passed on as 0, not treated as unknown.
    /// </summary>
    public void RateUsShow(uint stars, bool isPopupClosed) =>
        TrackUser("rateus_show", ("stars", stars), ("pop_up_close", isPopupClosed));

    public void RateUsFeedback(bool isFeedbackSent, bool isPopupClosed) =>
        TrackUser("rateus_feedback", ("feedback_status", isFeedbackSent), ("pop_up_close", isPopupClosed));
}
