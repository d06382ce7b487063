/*
 * Keeps a wallet's gems and hard balance in writable observables and exposes them through
 * IBalanceData as read-only ones. Set copies a server reply into them; the total is not set here,
 * because HardBalance derives it from its two parts.
 */
namespace Velkor.Zentrix.Sessions.Wallet;

public sealed class BalanceData : IBalanceData
{
    public readonly ObservableValue<uint> GemsBalanceLocal = new();
    public readonly HardBalance HardBalanceLocal = new();

    public ReadOnlyObservableValue<uint> GemsBalance => GemsBalanceLocal;
    public IHardBalance HardBalance => HardBalanceLocal;

    public void Set(BalanceServerData data)
    {
        GemsBalanceLocal.Value = data.soft_balance;
        HardBalanceLocal.WithdrawHardBalanceLocal.Value = data.withdrawable_hard_balance;
        HardBalanceLocal.NonWithdrawHardBalanceLocal.Value = data.non_withdrawable_hard_balance;
    }
}
