/*
 * Checks which analytics events BalancePM sends when the balances change. The test class is the
 * analytics service itself and records events as lines of text, so a test passes new balances to
 * CheckBalance and compares the lines.
 */
using System.Globalization;
using Velkor.Zentrix.Sessions.Analytics;
using Velkor.Zentrix.Sessions.Wallet;

namespace Zentrix.Tests.Sessions.Wallet;

public sealed class BalanceTests : IZentrixAnalyticsService
{
    readonly List<string> _events = [];
    readonly BalancePM _wallet;

    public BalanceTests() => _wallet = new(this);

    [Fact]
    public void Each_currency_that_moved_is_reported_for_itself()
    {
        var game = new BalanceAnalytics.CurrencyChangeAnalyticsData { Source = "game" };
        // The first balances are only a starting point and report nothing. In doubles 0.1 + 0.2
        // isn't exactly 0.3, so this exact comparison also requires the total to be rounded.
        _wallet.CheckBalance(new() { withdrawable_hard_balance = 0.1, non_withdrawable_hard_balance = 0.2, soft_balance = 10 }, game);
        Assert.Equal(0.3, _wallet.BalanceData.HardBalance.Balance.Value);
        Assert.Empty(_events);

        // Cash rises by 1 and bonus falls by 0.1, so both are reported although they share the
        // total, which goes from 0.3 to 1.2.
        _wallet.CheckBalance(new() { withdrawable_hard_balance = 1.1, non_withdrawable_hard_balance = 0.1, soft_balance = 7 }, game);
        Assert.Equal(
        [
            "currency_spend source=game amount=3 type=gems_currency balance_new=7 balance_old=10",
            "currency_earn source=game amount=1 type=hard_currency balance_new=1.2 balance_old=0.3 hard_currency_type=cash",
            "currency_spend source=game amount=0.1 type=hard_currency balance_new=1.2 balance_old=0.3"
                + " balance_bonus_new=0.1 balance_bonus_old=0.2 hard_currency_type=bonus",
        ], _events);

        _events.Clear();
        // Without analytics data a change isn't reported, but it still becomes the new basis, so
        // the same balance with data has no difference left to report.
        _wallet.CheckBalance(new() { soft_balance = 100 }, null);
        _wallet.CheckBalance(new() { soft_balance = 100 }, game);
        Assert.Empty(_events);
    }

    /// <summary>
    /// Leaves out parameters that are null and formats numbers independently of the system's
    /// language, so that the expected lines are the same everywhere.
    /// </summary>
    void IZentrixAnalyticsService.Track(string name, AnalyticEventType type, IReadOnlyDictionary<string, object?>? parameters, bool isDefaultDataEnabled) =>
        _events.Add(string.Join(' ', parameters!.Where(parameter => parameter.Value is not null)
            .Select(parameter => string.Create(CultureInfo.InvariantCulture, $"{parameter.Key}={parameter.Value}")).Prepend(name)));
}
