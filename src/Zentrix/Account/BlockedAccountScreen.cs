namespace Velkor.Zentrix.Account;

/// <summary>Tells the player that the account is blocked. Contacting support is the only option.</summary>
sealed class BlockedAccountScreen : AppScreen
{
    public BlockedAccountScreen(string helpUrl)
    {
        var contact = MainButton("BlockedAccount.Contact", "help");
        contact.Clicked += () => App.Device.OpenUrl(helpUrl);
        Notice("blocked", "BlockedAccount.Title", Message("BlockedAccount.Message"), contact).Add(this);
    }
}
