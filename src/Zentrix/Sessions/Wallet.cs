using Velkor.Zentrix.Sessions.Analytics;

namespace Velkor.Zentrix.Sessions;

/// <summary>What the player owns. It shows what the server last said and never reckons itself.</summary>
public sealed class Wallet(IEventTracker analytics)
{
    readonly ObservableValue<uint> _gems = new();
    readonly ObservableValue<double> _withdrawable = new();
    readonly ObservableValue<double> _bonus = new();
    readonly ObservableValue<double> _cash = new();
    BalanceServerData? _last;

    public ReadOnlyObservableValue<uint> Gems => _gems;

    /// <summary>All of them, the withdrawable and the bonus. When this changes, everything else is up to date.</summary>
    public ReadOnlyObservableValue<double> Cash => _cash;

    /// <summary>The part of the cash that can be paid out.</summary>
    public ReadOnlyObservableValue<double> Withdrawable => _withdrawable;

    /// <summary>The part of the cash that can only be played with.</summary>
    public ReadOnlyObservableValue<double> Bonus => _bonus;

    /// <summary>How many balances have come. Whoever asked before the last one may get an older answer.</summary>
    public int Updates { get; private set; }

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
            if (_last is not null) change?.Report(analytics, _last, balance);
            _last = balance;
        }
        catch (Exception error)
        {
            // Whoever got this answer has more to do with it.
            Log.Error($"CheckBalance error: {error.Message}");
        }
    }
}
