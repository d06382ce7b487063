using Velkor.Zentrix.Account;
using Velkor.Zentrix.Net;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Shop.Withdraw;

/// <summary>Requests withdrawals. Input is blocked until the server responds, so that one press makes only one withdrawal.</summary>
sealed class WithdrawRequests(Session session, PlayerProfile profile)
{
    IdempotencyKey _withdrawalKey = new();
    (WithdrawAccount, decimal)? _unconfirmed;

    /// <summary>Returns the player's amounts, or null if the server refuses or the player cancels.</summary>
    public async Task<CashAmounts?> FetchAmountsAsync()
    {
        var response = await session.WithRetryPromptAsync(() => session.Server.RequestAsync<GetWithdrawalAvailableItemsResponseData>("withdraw/amount"));
        if (response is null) return null;
        return response.Balance is { } balance
            ? new(balance.Base.Cash, balance.Withdrawable.Cash)
            : new((decimal)session.Wallet.Cash.Value - response.Cash, response.Cash);
    }

    /// <summary>Requests a withdrawal. Completes when the player has seen the result.</summary>
    public async Task<WithdrawResult> SendAsync(WithdrawAccount account, decimal amount)
    {
        var isEarlier = _unconfirmed == (account, amount);
        _unconfirmed = null;
        var (response, refusal) = await RequestWithdrawalAsync(account, amount);
        if (refusal is not null)
        {
            // The balance may have changed on another device.
            _ = Session.TryAsync(profile.UpdateBalanceAsync);
            await session.Open(WithdrawRefusedScreen.For(refusal)).Closed;
            return WithdrawResult.Refused;
        }
        if (response is null)
        {
            _unconfirmed = (account, amount);
            await session.Open(new WithdrawPendingScreen()).Closed;
            // The popup tells the player to check the wallet, so update it.
            _ = Session.TryAsync(profile.UpdateBalanceAsync);
            return WithdrawResult.NoResponse;
        }
        // Update the sum before the balance, whose update may reload the sum. Don't wait for the balance, so that the player sees the
        // result immediately.
        session.Player.WithdrawSum.Value += (double)amount;
        _ = profile.ApplyBalanceAsync(response.Balance, new() { Source = "withdraw" }, _withdrawalKey);
        session.Analytics.WithdrawRequest((double)amount, response.TransactionId, account.Method);
        await session.Open(new WithdrawResultScreen(amount, isEarlier)).Closed;
        return WithdrawResult.Sent;
    }

    /// <summary>Retries share the idempotency key; after a refusal, the next request gets a new one.</summary>
    async Task<(WithdrawResponseData? Response, string? Refusal)> RequestWithdrawalAsync(WithdrawAccount account, decimal amount)
    {
        using var waiting = session.ShowWaiting();
        using var report = session.DeferReports();
        _withdrawalKey = _withdrawalKey.ForRequest((account, amount));
        string? refusal = null;
        var response = await session.WithRetryPromptAsync(
            () => session.Server.RequestAsync<WithdrawResponseData>(account.Path, account.RequestFor(amount), _withdrawalKey), code => refusal = code);
        return (response, refusal);
    }
}
