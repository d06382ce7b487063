using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Shop.Withdraw;

namespace Velkor.Zentrix.DevTools.Withdraw;

/// <summary>The withdrawal flow from when PayPal was the only method. Asks only for the player's address and PayPal account.</summary>
sealed class LegacyWithdrawals(Session session, WithdrawRequests requests) : BaseDisposable
{
    public async Task WithdrawAsync(decimal amount)
    {
        if (amount <= 0 || await WhileAlive(session.Open(new PrimaryAddressScreen()).Answer) is null) return;
        if (await WhileAlive(session.Open(new PayPalEmailScreen()).Answer) is { } email) await requests.SendAsync(new PayPalAccount(email), amount);
    }
}
