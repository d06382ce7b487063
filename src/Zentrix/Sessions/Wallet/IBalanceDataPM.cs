/*
 * Gives readers the balances without the CheckBalance that IBalancePM adds.
 */
namespace Velkor.Zentrix.Sessions.Wallet;

public interface IBalanceDataPM
{
    IBalanceData BalanceData { get; }
}
