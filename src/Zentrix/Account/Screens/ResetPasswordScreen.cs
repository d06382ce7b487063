namespace Velkor.Zentrix.Account.Screens;

/// <summary>Takes the code that was mailed to a player who has forgotten the password, and a new one.</summary>
sealed class ResetPasswordScreen : CodeScreen
{
    readonly PlayerProfile _profile;

    public ResetPasswordScreen(Session session, PlayerProfile profile, string address)
        : base("ResetPassword", address, MailedCode.ForReset(session.LocalStorage)) => _profile = profile;

    protected override Task<Outcome> SendAsync(uint code, string password) => _profile.ResetPasswordAsync(Address, code, password);
}
