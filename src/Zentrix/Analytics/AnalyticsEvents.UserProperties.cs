/*
 * Keeps the player's properties in one dictionary and sends it whole on each change. The setters
 * go through Set, or through SetUnlessEmpty where an empty value must not replace a known one.
 * Track reads the default properties from the same dictionary, and the attribution code and
 * ChangeUser fill or clear it too.
 */
using Velkor.Framework.Utilities;

namespace Velkor.Zentrix.Analytics;

// User properties. Each change sends all of them again.
public sealed partial class AnalyticsEvents
{
    const string GamesCount = "games_count";
    const string SessionNum = "session_num";

    // Also sent with events.
    static readonly string[] DefaultProperties = [GamesCount, SessionNum];

    /// <summary>
    /// Also holds the attribution fields, which ChangeUser puts back after clearing the rest.
    /// </summary>
    readonly Dictionary<string, object?> _userProperties = [];

    public void SetNickname(string? name) => SetUnlessEmpty("name", name);

    public void SetAvatarImage(string? avatarId) => SetUnlessEmpty("avatar_id", avatarId);

    /// <summary>
    /// Unlike an empty nickname, a null tier is stored and replaces the old one.
    /// </summary>
    public void SetTierId(string? tierId) => Set("tier", tierId);

    public void SetGemsBalance(uint balance) => Set("balance_gems_currency", balance);

    public void SetHardBalance(double balance) => Set("balance_hard_currency", balance);

    /// <summary>
    /// Must stay a uint: TutorialStep reads it back with "as uint?" and would take any other type
    /// as 0.
    /// </summary>
    public void SetGamesCount(uint count) => Set(GamesCount, count);

    public void SetSessionNum(uint number) => Set(SessionNum, number);

    public void SetPayerFlag(bool isPayer) => Set("payer", isPayer);

    public void SetCheaterFlag(bool isCheater) => Set("cheater", isCheater);

    public void SetPaymentsSum(double sum) => Set("payments_sum", sum);

    public void SetWithdrawSum(double sum) => Set("withdraw_sum", sum);

    public void SetAdsViewed(uint count) => Set("ads_viewed", count);

    public void SetUserLifetimeAdsRevenue(double revenue) => Set("lifetime_ads_revenue", revenue);

    // The backend expects this name with a Cyrillic letter: the c of "core".
    public void SetTournamentAbTestGroup(string? group) => Set("ab_\u0441ore_tournament", group);

    public void SetAdsAbTestGroup(string? group) => Set("ab_ads", group);

    public void SetOnboardingAbTestGroup(string? group) => Set("onboarding_test_group", group);

    public void SetDeletedUserFlag(bool isDeleted) => Set("deleted_user", isDeleted);

    public void SetRegistrationDate(DateTime date) => Set("registration_date", date.ToAnalyticsUniversalTime());

    /// <summary>Removes the previous player's values, because the next player's aren't known yet.</summary>
    public void ClearDefaultUserProperties()
    {
        // Changes only the dictionary and sends nothing. Until the values are set again, Track
        // finds none and leaves them out of events.
        foreach (var name in DefaultProperties) _userProperties.Remove(name);
    }

    void SetUnlessEmpty(string name, string? value)
    {
        // A null or empty value keeps the previous one and sends nothing.
        if (!string.IsNullOrEmpty(value)) Set(name, value);
    }

    void Set(string name, object? value)
    {
        // Stored first, because the whole dictionary is sent next.
        _userProperties[name] = value;
        _analytics.SetUserProperties(_userProperties);
    }
}
