namespace Velkor.Zentrix.Account;

/// <summary>Tells that the account is blocked. There is no way on from here but to write to us.</summary>
sealed class BlockedAccountScreen : AppScreen
{
    public BlockedAccountScreen(string helpUrl)
    {
        var contact = MainButton("BlockedAccount.Contact", "help");
        contact.Clicked += () => App.Device.OpenAddress(helpUrl);
        Notice("blocked", "BlockedAccount.Title", Message("BlockedAccount.Message"), contact).Add(this);
    }
}
