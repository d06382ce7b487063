using Velkor.Zentrix.Net;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Account.Screens;

/// <summary>
/// Signs in to an existing account, which deletes the current guest. If the guest owns money, the player must confirm this.
/// </summary>
sealed class SignInScreen : FormScreen
{
    readonly Session _session;
    readonly Authentication _authentication;
    readonly FormField _email = Fields.Email();
    readonly FormField _password = Fields.Password();
    bool _canLeaveGuest;
    AuthenticationData? _account;

    public SignInScreen(Session session, PlayerProfile profile, Authentication authentication)
    {
        (_session, _authentication) = (session, authentication);
        var forgotten = TextButton("SignIn.Forgotten");
        forgotten.Clicked += () => ResetPassword(new(session, profile, _email.Text));
        // After a sign-out, the guest is new and hasn't played yet.
        var message = session.Player.GamesCount.Value == 0 ? "SignIn.WelcomeBack" : "SignIn.Message";
        LayOut("SignIn", "user", Message(message), [_email, _password], MainButton("SignIn.Send"), forgotten, TermsAndPrivacy(session));
    }

    protected override FormField RefusedField => _password;

    protected override async Task<Outcome> SendAsync()
    {
        if (!_canLeaveGuest)
        {
            ProfileGetResponseData? guest = null;
            var outcome = await WhileAlive(Session.TryAsync(async () => guest = await PlayerProfile.FetchAsync(_session.Server)));
            if (outcome == Outcome.NoResponse) return outcome;
            _canLeaveGuest = guest is null || guest.Validated || !OwnsCash(guest) || await _session.Open(new LeaveGuestScreen()).Answer;
        }
        if (!_canLeaveGuest) return Outcome.Canceled;
        return await Session.TryAsync(async () => _account = await _authentication.FindAccountByEmailAsync(_email.Text, _password.Text));
    }

    protected override void OnAccepted() => _ = _authentication.SwitchAccountAsync(_account!);

    async void ResetPassword(ForgotPasswordScreen screen)
    {
        if (!await WhileAlive(Open(screen).Answer)) return;
        (_email.Text, _password.Text) = (screen.Address, "");
        _password.Input.Focus();
    }

    static bool OwnsCash(ProfileGetResponseData guest) => guest.IsPayer || guest.Items.Balance is { WithdrawableHardBalance: > 0 };
}
