/*
 * Takes server balances through CheckBalance and writes them into one BalanceData that readers can
 * go on observing. When analytics data comes along and an earlier reply is known, the two states
 * are compared for analytics.
 */
using Velkor.Zentrix.Sessions.Analytics;

namespace Velkor.Zentrix.Sessions.Wallet;

/// <summary>The wallet: it shows what the server last said and never reckons itself.</summary>
public sealed class BalancePM(IZentrixAnalyticsService analytics) : BaseDisposable, IBalancePM
{
    readonly BalanceData BalanceDataLocal = new();
    readonly BalanceAnalytics _analytics = new(analytics);
    BalanceServerData? _lastBalanceServerData;

    public IBalanceData BalanceData => BalanceDataLocal;

    public void CheckBalance(BalanceServerData? balanceServerData, BalanceAnalytics.CurrencyChangeAnalyticsData? analyticsData)
    {
        if (balanceServerData is null) return;
        try
        {
            BalanceDataLocal.Set(balanceServerData);
            // The first reply has nothing to be compared with, so it is only remembered.
            if (analyticsData is not null && _lastBalanceServerData is not null)
            {
                // The observables already hold the new values, so the old state is rebuilt from
                // the last reply.
                var oldBalance = new BalanceData();
                oldBalance.Set(_lastBalanceServerData);
                _analytics.CheckAnalytics(BalanceDataLocal, oldBalance, analyticsData);
            }
            // Comes last: if something above throws, the next comparison still starts from the
            // earlier reply.
            _lastBalanceServerData = balanceServerData;
        }
        catch (Exception error)
        {
            // Whoever got this reply has more to do with it.
            Debug.LogError($"CheckBalance error: {error.Message}");
        }
    }
}
