/*
 * Reports the shop, purchases, withdrawals and balance changes. Purchase amounts go through
 * UnlessZero, so a part that a product doesn't have is left out, whereas the amounts and balances
 * of CurrencyEarn, CurrencySpend and WithdrawRequest are passed on even when 0.
 */
namespace Velkor.Zentrix.Analytics;

// Money and currencies: earned, spent, bought and paid out.
public sealed partial class AnalyticsEvents
{
    public void OpenBank() => TrackUser("purchase_view");

    public void OpenOffer(string offerId, string offerName) => TrackUser("offer_view", ("offer_id", offerId), ("offer_name", offerName));

    /// <summary>
    /// A purchase with a deposit of 10 and no bonuses sends deposit_amount but neither bonus
    /// parameter. PurchaseBank omits zeros in the same way, so the two events of a purchase can be
    /// compared.
    /// </summary>
    public void PurchaseStart(
        string type, string productId, string? source, double depositAmount, double bonusAmount, uint bonusGems,
        decimal localPrice, string? localCurrency, string? skuId) =>
        TrackUser("purchase_start",
            ("type", type), ("product_id", productId), ("source", source), ("deposit_amount", UnlessZero(depositAmount)),
            ("bonus_hard_currency", UnlessZero(bonusAmount)), ("bonus_gems_currency", UnlessZero(bonusGems)),
            ("local_price", UnlessZero(localPrice)), ("local_currency", localCurrency), ("sku_id", skuId));

    /// <summary>The status is one of the purchase statuses of <see cref="AnalyticsValues"/>.</summary>
    public void PurchaseBank(
        string type, string productId, double depositAmount, double bonusAmount, uint bonusGems,
        decimal localPrice, string? localCurrency, string? status, string? transactionId, string? skuId) =>
        TrackUser("purchase_bank",
            ("type", type), ("product_id", productId), ("deposit_amount", UnlessZero(depositAmount)),
            ("bonus_hard_currency", UnlessZero(bonusAmount)), ("bonus_gems_currency", UnlessZero(bonusGems)),
            ("local_price", UnlessZero(localPrice)), ("local_currency", localCurrency), ("sku_id", skuId),
            ("transaction_id", transactionId), ("purchase_status", status));

    public void WithdrawRequest(double amount, string transactionId, WithdrawMethod method) =>
        TrackUser("withdraw_request", ("withdraw_sum", amount), ("transaction_id", transactionId), ("withdraw_method", method));

    /// <summary>
    /// The balance before comes first in the arguments, though the event lists the new one first.
    /// Both are doubles, so the compiler won't notice a swap. The daily reward number is sent only
    /// from 1 up; its default of 0 leaves it out.
    /// </summary>
    public void CurrencyEarn(string source, double amount, string type, double balanceBefore, double balanceAfter, uint dailyRewardNumber = 0) =>
        TrackUser("currency_earn",
            ("source", source), ("amount", amount), ("type", type), ("balance_new", balanceAfter), ("balance_old", balanceBefore),
            ("daily_reward_num", UnlessZero(dailyRewardNumber)));

    /// <summary>
    /// The amount is sent with the sign it is given. The tournament arguments are for spending on a
    /// tournament; left null, their parameters are omitted.
    /// </summary>
    public void CurrencySpend(
        string source, double amount, string type, double balanceBefore, double balanceAfter,
        string? tournamentId = null, string? tournamentName = null, string? tournamentSystemName = null, string? gameType = null) =>
        TrackUser("currency_spend",
            ("source", source), ("amount", amount), ("type", type), ("balance_old", balanceBefore), ("balance_new", balanceAfter),
            ("tour_id", tournamentId), ("tour_name", tournamentName), ("tour_system_name", tournamentSystemName), ("game_type", gameType));
}
