using Velkor.Zentrix.Sessions.Analytics;

namespace Velkor.Zentrix.Sessions;

/// <summary>What the player owns. It shows what the server last said and never reckons itself.</summary>
public sealed class Wallet(IEventTracker analytics)
{
    /// <summary>In seconds. On a slow line nobody waits longer for a prize.</summary>
    const double Patience = 10;

    readonly Holds _expected = new();
    readonly Holds _awaitedReports = new();
    readonly ObservableValue<uint> _gems = new();
    readonly ObservableValue<double> _withdrawable = new();
    readonly ObservableValue<double> _bonus = new();
    readonly ObservableValue<double> _cash = new();

    // What the next report compares with.
    BalanceServerData? _reported;

    public ReadOnlyObservableValue<uint> Gems => _gems;

    /// <summary>All of them, the withdrawable and the bonus. When this changes, everything else is up to date.</summary>
    public ReadOnlyObservableValue<double> Cash => _cash;

    /// <summary>The part of the cash that can be paid out.</summary>
    public ReadOnlyObservableValue<double> Withdrawable => _withdrawable;

    /// <summary>The part of the cash that can only be played with.</summary>
    public ReadOnlyObservableValue<double> Bonus => _bonus;

    /// <summary>How many balances have come. Whoever asked before the last one may get an older answer.</summary>
    public int Updates { get; private set; }

    /// <summary>A prize is on its way here, and will be there in a moment.</summary>
    public ReadOnlyObservableValue<bool> IsExpecting => _expected.IsHeld;

    /// <summary>A prize is being claimed until what it returns is disposed.</summary>
    public IDisposable Expect()
    {
        var hold = _expected.Take();
        App.Clock.Unscaled.After(Patience, hold.Dispose);
        return hold;
    }

    /// <summary>
    /// What a claim or a deposit brings, or an entry or a payout takes, is left for it to report until what this returns is disposed: a
    /// balance without a cause may have it already.
    /// </summary>
    public IDisposable AwaitReport() => _awaitedReports.Take();

    /// <summary>To be called with the balance of each answer that may have one. With its cause, the change is reported.</summary>
    public void Update(BalanceServerData? balance, BalanceChange? change = null)
    {
        if (balance is null) return;
        Updates++;
        try
        {
            _gems.Value = balance.SoftBalance;
            _withdrawable.Value = balance.WithdrawableHardBalance;
            _bonus.Value = balance.NonWithdrawableHardBalance;
            _cash.Value = balance.Cash;
            if (change is null && _awaitedReports.IsHeld.Value) return;
            if (_reported is not null) change?.Report(analytics, _reported, balance);
            _reported = balance;
        }
        catch (Exception error)
        {
            // Whoever got this answer has more to do with it.
            Log.Error($"CheckBalance error: {error.Message}");
        }
    }
}
