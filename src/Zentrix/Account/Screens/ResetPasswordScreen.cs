using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Account.Screens;

/// <summary>Asks for the emailed code and a new password, to reset a forgotten one.</summary>
sealed class ResetPasswordScreen : CodeScreen
{
    readonly PlayerProfile _profile;

    public ResetPasswordScreen(Session session, PlayerProfile profile, string address)
        : base("ResetPassword", address, MailedCode.ForReset(session.LocalStorage)) => _profile = profile;

    protected override Task<Outcome> SendAsync(uint code, string password) => _profile.ResetPasswordAsync(Address, code, password);

    protected override void OnAccepted()
    {
        Toast.ShowSuccess("ChangePassword.Done");
        base.OnAccepted();
    }
}
