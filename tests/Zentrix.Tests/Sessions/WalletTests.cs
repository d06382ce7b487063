/*
 * Checks the balances a Wallet exposes and the analytics events it sends for their changes. The
 * test class acts as the event tracker and records the events as text. An update carries the new
 * balances and, optionally, the cause to report; the order of updates matters because amounts are
 * differences from the last balances accounted for.
 */
using System.Globalization;
using Velkor.Zentrix.Analytics;
using Velkor.Zentrix.Sessions;

namespace Zentrix.Tests.Sessions;

public sealed class WalletTests : IEventTracker
{
    readonly List<string> _events = [];
    readonly Wallet _wallet;

    public WalletTests() => _wallet = new(this);

    [Fact]
    public void Each_changed_currency_is_reported_separately()
    {
        var game = new BalanceChange { Source = "game" };
        // Sets the basis without an event. The total has to be rounded to pass, because 0.1 + 0.2
        // gives slightly more than 0.3 in doubles.
        _wallet.Update(new() { WithdrawableHardBalance = 0.1, NonWithdrawableHardBalance = 0.2, SoftBalance = 10 }, game);
        Assert.Equal(0.3, _wallet.Cash.Value);
        Assert.Empty(_events);

        _wallet.Update(new() { WithdrawableHardBalance = 1.1, NonWithdrawableHardBalance = 0.1, SoftBalance = 7 }, game);
        Assert.Equal(
        [
            "currency_spend source=game amount=3 type=gems_currency balance_new=7 balance_old=10",
            "currency_earn source=game amount=1 type=hard_currency balance_new=1.2 balance_old=0.3 hard_currency_type=cash",
            "currency_spend source=game amount=0.1 type=hard_currency balance_new=1.2 balance_old=0.3"
                + " balance_bonus_new=0.1 balance_bonus_old=0.2 hard_currency_type=bonus",
        ], _events);

        _events.Clear();
        // An update without a cause is silent but moves the basis to 100, so repeating it with a
        // cause reports nothing.
        _wallet.Update(new() { SoftBalance = 100 });
        _wallet.Update(new() { SoftBalance = 100 }, game);
        Assert.Empty(_events);

        // While reports are deferred the basis stays at 100, although the balance is already 140.
        // The next update has a cause and brings no new change, yet reports the outstanding 40.
        using (_wallet.DeferReports()) _wallet.Update(new() { SoftBalance = 140 });
        _wallet.Update(new() { SoftBalance = 140 }, game);
        Assert.Equal("currency_earn source=game amount=40 type=gems_currency balance_new=140 balance_old=100", Assert.Single(_events));
    }

    [Fact]
    public void The_cash_total_changes_at_most_once_per_update_and_after_the_other_balances()
    {
        var reported = new List<(double, double, double, uint)>();
        // Records the other balances as they are at the moment the total changes, which shows
        // whether they were already set.
        _wallet.Cash.SubscribeToChanges(cash => reported.Add((cash, _wallet.Withdrawable.Value, _wallet.Bonus.Value, _wallet.Gems.Value)));

        _wallet.Update(new() { WithdrawableHardBalance = 5, NonWithdrawableHardBalance = 2, SoftBalance = 10 });
        // The parts change, but 6 + 1 is still 7, so the total must not notify. Adding up after
        // only one part was set would briefly give 8.
        _wallet.Update(new() { WithdrawableHardBalance = 6, NonWithdrawableHardBalance = 1, SoftBalance = 20 });
        _wallet.Update(new() { WithdrawableHardBalance = 4, NonWithdrawableHardBalance = 0, SoftBalance = 30 });

        Assert.Equal([(7, 5, 2, 10u), (4, 4, 0, 30u)], reported);
    }

    /// <summary>
    /// Null parameters are skipped, which is why the gems line has no hard_currency_type, and the
    /// invariant culture keeps the decimal point.
    /// </summary>
    void IEventTracker.Track(string name, AnalyticEventType type, IReadOnlyDictionary<string, object?>? parameters, bool isDefaultDataEnabled) =>
        _events.Add(string.Join(' ', parameters!.Where(parameter => parameter.Value is not null)
            .Select(parameter => string.Create(CultureInfo.InvariantCulture, $"{parameter.Key}={parameter.Value}")).Prepend(name)));
}
