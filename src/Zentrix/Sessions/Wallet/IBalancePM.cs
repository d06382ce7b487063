namespace Velkor.Zentrix.Sessions.Wallet;

public interface IBalancePM : IBalanceDataPM
{
    /// <summary>To be called with the balance of each reply that has one; with analytics data the change is reported.</summary>
    void CheckBalance(BalanceServerData? balanceServerData, BalanceAnalytics.CurrencyChangeAnalyticsData? analyticsData);
}
