using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Account.Screens;

/// <summary>Takes the code that was mailed to a guest, and the password for what is an account from then on.</summary>
sealed class EnterPasswordScreen : CodeScreen
{
    readonly Session _session;
    readonly PlayerProfile _profile;

    public EnterPasswordScreen(Session session, PlayerProfile profile, string address)
        : base("EnterPassword", address, MailedCode.ForBinding(session.LocalStorage)) => (_session, _profile) = (session, profile);

    protected override async Task<OperationState> SendAsync(uint code, string password)
    {
        var state = await _profile.ConfirmEmailAsync(code, password);
        // The mail may have been asked for before the program was started.
        if (state == OperationState.Success) _session.Player.Email.Value = Address;
        return state;
    }

    protected override void OnAgreed()
    {
        App.Sounds.PlayOnce(Clips.Success);
        base.OnAgreed();
    }
}
