using Velkor.Framework.Utilities;
using Velkor.Zentrix.Sessions.Analytics;
using static Velkor.Zentrix.Sessions.Analytics.ZentrixAnalyticsConstants.Values;

namespace Velkor.Zentrix.Sessions.Wallet;

/// <summary>Reports what was earned or spent when the balances change: gems, cash and bonus each for themselves.</summary>
public sealed class BalanceAnalytics(IZentrixAnalyticsService analytics)
{
    /// <summary>What caused a change; whatever applies.</summary>
    public sealed record CurrencyChangeAnalyticsData
    {
        public string? Source { get; init; }
        public string? TournamentId { get; init; }
        public string? TournamentName { get; init; }
        public string? TournamentSystemName { get; init; }
        public string? GameType { get; init; }
        public string? LeaderboardId { get; init; }
        public string? ProductId { get; init; }
        public string? PoolSize { get; init; }
        public string? RoomId { get; init; }
        public uint? DailyRewardNum { get; init; }
    }

    public void CheckAnalytics(IBalanceData newBalanceData, IBalanceData oldBalanceData, CurrencyChangeAnalyticsData analyticsData)
    {
        double newGems = newBalanceData.GemsBalance.Value, oldGems = oldBalanceData.GemsBalance.Value;
        CheckCurrencyChange(newGems - oldGems, CURRENCY_GEMS, newGems, oldGems, analyticsData);

        var (newHard, oldHard) = (newBalanceData.HardBalance, oldBalanceData.HardBalance);
        var (newBalance, oldBalance) = (newHard.Balance.Value, oldHard.Balance.Value);
        var (newBonus, oldBonus) = (newHard.NonWithdrawHardBalance.Value, oldHard.NonWithdrawHardBalance.Value);
        var cash = newHard.WithdrawHardBalance.Value - oldHard.WithdrawHardBalance.Value;
        CheckCurrencyChange(cash, CURRENCY_HARD, newBalance, oldBalance, analyticsData, "cash");
        CheckCurrencyChange(newBonus - oldBonus, CURRENCY_HARD, newBalance, oldBalance, analyticsData, "bonus", newBonus, oldBonus);
    }

    void CheckCurrencyChange(
        double amount, string type, double newBalance, double oldBalance, CurrencyChangeAnalyticsData analyticsData,
        string? hardCurrencyType = null, double? newBonusBalance = null, double? oldBonusBalance = null)
    {
        if (amount == 0) return;
        analytics.Track(amount > 0 ? "currency_earn" : "currency_spend", AnalyticEventType.USER, new Dictionary<string, object?>
        {
            ["source"] = analyticsData.Source,
            ["amount"] = Math.Abs(amount).RoundWithTolerance(5),
            ["type"] = type,
            ["balance_new"] = newBalance,
            ["balance_old"] = oldBalance,
            ["balance_bonus_new"] = newBonusBalance,
            ["balance_bonus_old"] = oldBonusBalance,
            ["hard_currency_type"] = hardCurrencyType,
            ["tour_id"] = analyticsData.TournamentId,
            ["tour_name"] = analyticsData.TournamentName,
            ["tour_system_name"] = analyticsData.TournamentSystemName,
            ["game_type"] = analyticsData.GameType,
            ["pool_size"] = analyticsData.PoolSize,
            ["league_id"] = analyticsData.LeaderboardId,
            ["product_id"] = analyticsData.ProductId,
            ["room_id"] = analyticsData.RoomId,
            ["daily_reward_num"] = analyticsData.DailyRewardNum,
        }, isDefaultDataEnabled: true);
    }
}
