using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Account.Screens;

/// <summary>Lets a player set a new password: first the address, then the code that was mailed there.</summary>
sealed class ForgotPasswordScreen : FormScreen
{
    readonly Session _session;
    readonly ProfilePm _profile;
    readonly MailedCode _code;
    readonly FormField _email;

    public ForgotPasswordScreen(Session session, ProfilePm profile, string address)
    {
        (_session, _profile, _code, _email) = (session, profile, MailedCode.ForReset(session.LocalStorage), Fields.Email(address));
        LayOut("ForgotPassword", "key", Message("ForgotPassword.Message"), [_email], MainButton("ForgotPassword.Send"));
    }

    public string Address => _email.Text;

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
        var state = await _profile.ForgetPasswordAsync(address);
        if (state == OperationState.Success) _code.SentTo(address);
        return state;
    }

    protected override void OnAgreed() => AskForCode();

    async void AskForCode()
    {
        if (await Keep(Open(new ResetPasswordScreen(_session, _profile, _email.Text)).Answer)) Close(true);
    }
}
