/*
 * Keeps the total in step with its two parts: the constructor subscribes to both, and a
 * notification from either one recomputes the sum from their current values.
 */
using Velkor.Framework.Utilities;

namespace Velkor.Zentrix.Sessions.Wallet;

public sealed class HardBalance : BaseDisposable, IHardBalance
{
    public readonly ObservableValue<double> WithdrawHardBalanceLocal = new();
    public readonly ObservableValue<double> NonWithdrawHardBalanceLocal = new();
    public readonly ObservableValue<double> BalanceLocal = new();

    public HardBalance()
    {
        AddUnsafe(WithdrawHardBalanceLocal.Subscribe(_ => CheckBalance()));
        AddUnsafe(NonWithdrawHardBalanceLocal.Subscribe(_ => CheckBalance()));
    }

    public ReadOnlyObservableValue<double> WithdrawHardBalance => WithdrawHardBalanceLocal;
    public ReadOnlyObservableValue<double> NonWithdrawHardBalance => NonWithdrawHardBalanceLocal;
    public ReadOnlyObservableValue<double> Balance => BalanceLocal;

    /// <summary>
    /// The raw sum is rounded because doubles carry binary noise: 0.1 + 0.2 gives
    /// 0.30000000000000004.
    /// </summary>
    void CheckBalance() =>
        BalanceLocal.Value = (WithdrawHardBalanceLocal.Value + NonWithdrawHardBalanceLocal.Value).RoundWithTolerance(5);
}
