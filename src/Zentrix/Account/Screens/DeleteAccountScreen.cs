using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Account.Screens;

/// <summary>Deletes the account after the player has typed a word to confirm.</summary>
sealed class DeleteAccountScreen : FormScreen
{
    readonly Session _session;
    readonly Authentication _authentication;
    readonly FormField _word = FormField("DeletedAccount.Delete");

    public DeleteAccountScreen(Session session, Authentication authentication)
    {
        (_session, _authentication) = (session, authentication);
        _word.Rule = text => text is "" || text == Translate("DeletedAccount.Delete") ? null : "DeleteAccount.Different";
        LayOut("DeleteAccount", "trash", Message("DeleteAccount.Message"), [_word], DangerButton("DeleteAccount.Send"));
    }

    /// <summary>Blocks input, because the deletion can't be canceled.</summary>
    protected override async Task<Outcome> SendAsync()
    {
        using var waiting = _session.ShowWaiting();
        return await Session.TryAsync(_authentication.DeleteAccountAsync);
    }

    protected override void OnAccepted() => _authentication.CompleteAccountDeletion();
}
