using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Account.Screens;

/// <summary>Asks a guest for the emailed code and a password for the new account.</summary>
sealed class EnterPasswordScreen : CodeScreen
{
    readonly PlayerProfile _profile;

    public EnterPasswordScreen(Session session, PlayerProfile profile, string address)
        : base("EnterPassword", address, MailedCode.ForBinding(session.LocalStorage)) => _profile = profile;

    protected override Task<Outcome> SendAsync(uint code, string password) => _profile.ConfirmEmailAsync(Address, code, password);

    protected override void OnAccepted()
    {
        App.Sounds.PlayOnce(Clips.Success);
        Toast.ShowSuccess("EnterPassword.Done");
        base.OnAccepted();
    }
}
