using Velkor.Zentrix.Account;
using Velkor.Zentrix.Net;

namespace Velkor.Zentrix.Shop.Withdraw;

/// <summary>Asks the server to pay the player. One press is one payout: nothing else can be pressed before the answer.</summary>
sealed class Payouts(Session session, PlayerProfile profile)
{
    Wish _payout = new();
    (PayoutAccount, decimal)? _unanswered;

    /// <summary>Empty when the player doesn't want to wait for the answer.</summary>
    public async Task<CashAmounts?> FindAmountsAsync()
    {
        var answer = await session.AskAsync(() => session.Server.AskAsync<GetWithdrawalAvailableItemsResponseData>("withdraw/amount"));
        if (answer is null) return null;
        return answer.Balance is { } balance
            ? new(balance.Base.Cash, balance.Withdrawable.Cash)
            : new((decimal)session.Wallet.Cash.Value - answer.Cash, answer.Cash);
    }

    /// <summary>Ends when the player knows what came of it.</summary>
    public async Task<PayoutResult> PayAsync(PayoutAccount account, decimal amount)
    {
        var isEarlier = _unanswered == (account, amount);
        _unanswered = null;
        var (answer, refusal) = await AskAsync(account, amount);
        if (refusal is not null)
        {
            // The wallet may show what was spent on another device.
            _ = Session.TryAsync(profile.UpdateBalanceAsync);
            await session.Open(PayoutRefusedScreen.For(refusal)).Closed;
            return PayoutResult.Refused;
        }
        if (answer is null)
        {
            _unanswered = (account, amount);
            await session.Open(new PayoutPendingScreen()).Closed;
            // The player has just been told that the wallet knows.
            _ = Session.TryAsync(profile.UpdateBalanceAsync);
            return PayoutResult.NoAnswer;
        }
        // Before the balance, after which the sum may be read again. The player hears of the payout at once, and can't ask for another.
        session.Player.WithdrawSum.Value += (double)amount;
        _ = profile.TakeBalanceAsync(answer.Balance, new() { Source = "withdraw" }, _payout);
        session.Analytics.WithdrawRequest((double)amount, answer.TransactionId, account.Method);
        await session.Open(new WithdrawResultScreen(amount, isEarlier)).Closed;
        return PayoutResult.Sent;
    }

    /// <summary>A refusal is an answer; only where there is none the same payout is asked for again.</summary>
    async Task<(WithdrawResponseData? Answer, string? Refusal)> AskAsync(PayoutAccount account, decimal amount)
    {
        using var waiting = session.ShowWaiting();
        using var report = session.AwaitReport();
        _payout = _payout.For((account, amount));
        string? refusal = null;
        var answer = await session.AskAsync(
            () => session.Server.AskAsync<WithdrawResponseData>(account.Path, account.RequestFor(amount), _payout), code => refusal = code);
        return (answer, refusal);
    }
}
