using Velkor.Zentrix.Account;
using Velkor.Zentrix.Net;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Shop.Withdraw;

/// <summary>Requests payouts. Input is blocked until the server responds, so that one press makes only one payout.</summary>
sealed class Payouts(Session session, PlayerProfile profile)
{
    IdempotencyKey _payoutKey = new();
    (PayoutAccount, decimal)? _unconfirmed;

    /// <summary>Returns the player's amounts, or null if the server refuses or the player cancels.</summary>
    public async Task<CashAmounts?> FetchAmountsAsync()
    {
        var response = await session.WithRetryPromptAsync(() => session.Server.RequestAsync<GetWithdrawalAvailableItemsResponseData>("withdraw/amount"));
        if (response is null) return null;
        return response.Balance is { } balance
            ? new(balance.Base.Cash, balance.Withdrawable.Cash)
            : new((decimal)session.Wallet.Cash.Value - response.Cash, response.Cash);
    }

    /// <summary>Requests a payout. Completes when the player has seen the result.</summary>
    public async Task<PayoutResult> PayAsync(PayoutAccount account, decimal amount)
    {
        var isEarlier = _unconfirmed == (account, amount);
        _unconfirmed = null;
        var (response, refusal) = await RequestPayoutAsync(account, amount);
        if (refusal is not null)
        {
            // The balance may have changed on another device.
            _ = Session.TryAsync(profile.UpdateBalanceAsync);
            await session.Open(PayoutRefusedScreen.For(refusal)).Closed;
            return PayoutResult.Refused;
        }
        if (response is null)
        {
            _unconfirmed = (account, amount);
            await session.Open(new PayoutPendingScreen()).Closed;
            // The popup tells the player to check the wallet, so update it.
            _ = Session.TryAsync(profile.UpdateBalanceAsync);
            return PayoutResult.NoResponse;
        }
        // Update the sum before the balance, whose update may reload the sum. Don't wait for the balance, so that the player sees the
        // result immediately.
        session.Player.WithdrawSum.Value += (double)amount;
        _ = profile.ApplyBalanceAsync(response.Balance, new() { Source = "withdraw" }, _payoutKey);
        session.Analytics.WithdrawRequest((double)amount, response.TransactionId, account.Method);
        await session.Open(new WithdrawResultScreen(amount, isEarlier)).Closed;
        return PayoutResult.Sent;
    }

    /// <summary>Retries share the idempotency key; after a refusal, the next request gets a new one.</summary>
    async Task<(WithdrawResponseData? Response, string? Refusal)> RequestPayoutAsync(PayoutAccount account, decimal amount)
    {
        using var waiting = session.ShowWaiting();
        using var report = session.DeferReports();
        _payoutKey = _payoutKey.ForRequest((account, amount));
        string? refusal = null;
        var response = await session.WithRetryPromptAsync(
            () => session.Server.RequestAsync<WithdrawResponseData>(account.Path, account.RequestFor(amount), _payoutKey), code => refusal = code);
        return (response, refusal);
    }
}
