using Velkor.Framework.Console;
using Velkor.Zentrix.DevTools.Store;
using Velkor.Zentrix.DevTools.Withdraw;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Shop;
using Velkor.Zentrix.Shop.Withdraw;

namespace Velkor.Zentrix.DevTools;

/// <summary>
/// Developer commands for payments that no screen offers: <c>command Buy tokens_5</c> buys a pack from a fake app store, and <c>command
/// Withdraw 5</c> starts the legacy withdrawal flow.
/// </summary>
public sealed class DevPayments : BaseDisposable
{
    public DevPayments(Session session, PlayerShop shop, Withdrawals withdrawals)
    {
        var store = Own(new StorePurchases(session, shop, new FakeStore(session.LocalStorage)));
        var legacy = Own(new LegacyWithdrawals(session, withdrawals.Requests));
        Own(DeveloperConsole.Command.SubscribeToChanges(command =>
        {
            var parts = command.Split(' ');
            if (parts is ["Buy", var id] && shop.Products.FirstOrDefault(pack => pack.Id == id) is { } pack) _ = store.BuyAsync(pack, "console");
            else if (parts is ["Withdraw", var text] && AmountText.TryRead(text, out var amount)) _ = legacy.WithdrawAsync(amount);
        }));
    }
}
