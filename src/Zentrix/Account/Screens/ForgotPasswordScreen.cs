using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Account.Screens;

/// <summary>Requests a code by email, to reset a forgotten password.</summary>
sealed class ForgotPasswordScreen : EmailScreen
{
    readonly Session _session;
    readonly PlayerProfile _profile;

    public ForgotPasswordScreen(Session session, PlayerProfile profile, string address) : base(MailedCode.ForReset(session.LocalStorage), address)
    {
        (_session, _profile) = (session, profile);
        LayOut("ForgotPassword", "key", Message("ForgotPassword.Message"), [Email], MainButton("ForgotPassword.Send"));
    }

    protected override Task<Outcome> SendCodeAsync(string address) => _profile.RequestPasswordResetAsync(address);

    protected override CodeScreen NewCodeScreen() => new ResetPasswordScreen(_session, _profile, Address);
}
