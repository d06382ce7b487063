/*
 * Leads to the balances without giving access to what maintains them.
 */
namespace Velkor.Zentrix.Core.Wallet;

public interface IBalanceDataPM
{
    IBalanceData BalanceData { get; }
}
