/*
 * Turns two balance snapshots into analytics events that carry the cause of the change. The public
 * Report splits the difference into gems, withdrawable cash and bonus, and passes each to the
 * private Report, which sends at most one event.
 */
using Velkor.Framework.Utilities;
using Velkor.Zentrix.Analytics;
using static Velkor.Zentrix.Analytics.AnalyticsValues;

namespace Velkor.Zentrix.Sessions;

/// <summary>The cause of a balance change, for analytics.</summary>
public sealed record BalanceChange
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

    /// <summary>Reports the changes of gems, cash and bonus as separate events.</summary>
    public void Report(IEventTracker analytics, BalanceServerData before, BalanceServerData now)
    {
        // SoftBalance is unsigned, so the cast must come before the subtraction: from 8 to 5 gems
        // gives -3 instead of wrapping around to 4294967293.
        var gems = (double)now.SoftBalance - before.SoftBalance;
        var cash = now.WithdrawableHardBalance - before.WithdrawableHardBalance;
        var (newBonus, oldBonus) = (now.NonWithdrawableHardBalance, before.NonWithdrawableHardBalance);
        Report(analytics, gems, CurrencyGems, now.SoftBalance, before.SoftBalance);
        // The amount is the withdrawable part alone, but the balances are totals with bonus. If
        // withdrawable goes from 10 to 7 and bonus from 2 to 3, this reports 3 spent and the next
        // call 1 earned, both with a balance going from 12 to 10.
        Report(analytics, cash, CurrencyHard, now.Cash, before.Cash, "cash");
        // Only this event fills the two bonus balances; they stay null for gems and cash.
        Report(analytics, newBonus - oldBonus, CurrencyHard, now.Cash, before.Cash, "bonus", newBonus, oldBonus);
    }

    void Report(
        IEventTracker analytics, double amount, string type, double newBalance, double oldBalance,
        string? hardCurrencyType = null, double? newBonusBalance = null, double? oldBonusBalance = null)
    {
        // A part that hasn't changed sends nothing, so a purchase with gems alone gives one event.
        if (amount == 0) return;
        // The event name holds the direction, and the amount is sent without its sign.
        analytics.Track(amount > 0 ? "currency_earn" : "currency_spend", AnalyticEventType.User, new Dictionary<string, object?>
        {
            ["source"] = Source,
            ["amount"] = Math.Abs(amount).RoundWithTolerance(5),
            ["type"] = type,
            ["balance_new"] = newBalance,
            ["balance_old"] = oldBalance,
            ["balance_bonus_new"] = newBonusBalance,
            ["balance_bonus_old"] = oldBonusBalance,
            ["hard_currency_type"] = hardCurrencyType,
            ["tour_id"] = TournamentId,
            ["tour_name"] = TournamentName,
            ["tour_system_name"] = TournamentSystemName,
            ["game_type"] = GameType,
            ["pool_size"] = PoolSize,
            ["league_id"] = LeaderboardId,
            ["product_id"] = ProductId,
            ["room_id"] = RoomId,
            ["daily_reward_num"] = DailyRewardNum,
        }, isDefaultDataEnabled: true);
    }
}
