using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Account.Screens;

/// <summary>Binds a guest to an email address.</summary>
sealed class SignUpScreen : EmailScreen
{
    readonly Session _session;
    readonly PlayerProfile _profile;

    public SignUpScreen(Session session, PlayerProfile profile, Authentication authentication) : base(MailedCode.ForBinding(session.LocalStorage))
    {
        (_session, _profile) = (session, profile);
        var signIn = TextButton("SignUp.SignIn");
        signIn.Clicked += () => Open(new SignInScreen(session, profile, authentication));
        LayOut("SignUp", "mail", Message("SignUp.Message"), [Email], MainButton("SignUp.Send"), signIn, TermsAndPrivacy(session));
    }

    protected override Task<Outcome> SendCodeAsync(string address) => _profile.BindEmailAsync(address);

    protected override CodeScreen NewCodeScreen() => new EnterPasswordScreen(_session, _profile, Address);
}
