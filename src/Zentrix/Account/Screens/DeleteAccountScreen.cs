using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Account.Screens;

/// <summary>Removes the account once the player has written that they want it gone.</summary>
sealed class DeleteAccountScreen : FormScreen
{
    readonly Authentication _authentication;
    readonly FormField _word = FormField("DeletedAccount.Delete");

    public DeleteAccountScreen(Authentication authentication)
    {
        _authentication = authentication;
        _word.Rule = text => text is "" || text == Translate("DeletedAccount.Delete") ? null : "DeleteAccount.Different";
        LayOut("DeleteAccount", "trash", Message("DeleteAccount.Message"), [_word], DangerButton("DeleteAccount.Send"));
    }

    protected override Task<OperationState> SendAsync() => _authentication.RemoveAccountAsync();
}
