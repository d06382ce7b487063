using Velkor.Zentrix.Analytics;

namespace Velkor.Zentrix.Sessions;

/// <summary>The player's balances, exactly as the server last reported them.</summary>
public sealed class Wallet(IEventTracker analytics)
{
    /// <summary>Limits how long animations wait for a prize on a slow connection.</summary>
    const double PrizeTimeoutSeconds = 10;

    readonly ReferenceCount _expected = new();
    readonly ReferenceCount _deferredReports = new();
    readonly ObservableValue<uint> _gems = new();
    readonly ObservableValue<double> _withdrawable = new();
    readonly ObservableValue<double> _bonus = new();
    readonly ObservableValue<double> _cash = new();

    // The balance at the last analytics report.
    BalanceServerData? _reported;

    public IReadOnlyObservableValue<uint> Gems => _gems;

    /// <summary>Withdrawable and bonus cash together. Updated last, so subscribers find all other balances up to date.</summary>
    public IReadOnlyObservableValue<double> Cash => _cash;

    /// <summary>The part of the cash that can be withdrawn.</summary>
    public IReadOnlyObservableValue<double> Withdrawable => _withdrawable;

    /// <summary>The part of the cash that can only be played with.</summary>
    public IReadOnlyObservableValue<double> Bonus => _bonus;

    /// <summary>Number of balance updates. The response to a request that was sent before the latest update may be outdated.</summary>
    public int UpdateCount { get; private set; }

    /// <summary>A prize is being claimed and will arrive soon.</summary>
    public IReadOnlyObservableValue<bool> IsExpectingPrize => _expected.IsHeld;

    /// <summary>Marks a prize as being claimed until the returned object is disposed, for at most ten seconds.</summary>
    public IDisposable ExpectPrize()
    {
        var hold = _expected.Acquire();
        App.Clock.Unscaled.After(PrizeTimeoutSeconds, hold.Dispose);
        return hold;
    }

    /// <summary>
    /// Defers analytics reports until the returned object is disposed. A claim, deposit, entry or withdrawal then reports its own change,
    /// even if another response has brought the new balance first.
    /// </summary>
    public IDisposable DeferReports() => _deferredReports.Acquire();

    /// <summary>Call this with every balance from the server. If the cause is given, the change is reported to analytics.</summary>
    public void Update(BalanceServerData? balance, BalanceChange? change = null)
    {
        if (balance is null) return;
        UpdateCount++;
        try
        {
            _gems.Value = balance.SoftBalance;
            _withdrawable.Value = balance.WithdrawableHardBalance;
            _bonus.Value = balance.NonWithdrawableHardBalance;
            _cash.Value = balance.Cash;
            if (change is null && _deferredReports.IsHeld.Value) return;
            if (_reported is not null) change?.Report(analytics, _reported, balance);
            _reported = balance;
        }
        catch (Exception error)
        {
            // An error in a subscriber or in analytics must not keep the caller from handling its response.
            Log.Error($"CheckBalance error: {error.Message}");
        }
    }
}
