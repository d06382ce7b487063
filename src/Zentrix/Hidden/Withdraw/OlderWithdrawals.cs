using Velkor.Zentrix.Shop.Withdraw;

namespace Velkor.Zentrix.Hidden.Withdraw;

/// <summary>The way to a payout from when there was only PayPal: who the player is, where the money goes, and no more questions.</summary>
sealed class OlderWithdrawals(Session session, Payouts payouts) : BaseDisposable
{
    public async Task WithdrawAsync(decimal amount)
    {
        if (amount <= 0 || await Keep(session.Open(new PrimaryAddressScreen()).Answer) is null) return;
        if (await Keep(session.Open(new PayPalEmailScreen()).Answer) is { } email) await payouts.PayAsync(new PaypalAccount(email), amount);
    }
}
