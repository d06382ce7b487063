using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Account.Screens;

/// <summary>Binds a guest to an e-mail address: first the address, then the code that was mailed there.</summary>
sealed class SignUpScreen : FormScreen
{
    readonly Session _session;
    readonly ProfilePm _profile;
    readonly MailedCode _code;
    readonly FormField _email = Fields.Email();

    public SignUpScreen(Session session, ProfilePm profile, AuthenticationPm authentication)
    {
        (_session, _profile, _code) = (session, profile, MailedCode.ForBinding(session.LocalStorage));
        var signIn = TextButton("SignUp.SignIn");
        signIn.Clicked += () => Open(new SignInScreen(session, profile, authentication));
        LayOut("SignUp", "mail", Message("SignUp.Message"), [_email], MainButton("SignUp.Send"), signIn, TermsAndPrivacy(session));
    }

    protected override void OnStart()
    {
        base.OnStart();
        if (_code.Take() is not { } address) return;
        _email.Text = address;
        AskForCode();
    }

    protected override async Task<OperationState> SendAsync()
    {
        var address = _email.Text;
        var state = await _profile.BindEmailAsync(address);
        if (state == OperationState.Success) _code.SentTo(address);
        return state;
    }

    protected override void OnAgreed() => AskForCode();

    async void AskForCode()
    {
        if (await Keep(Open(new EnterPasswordScreen(_session, _profile, _email.Text)).Answer)) Close(true);
    }
}
