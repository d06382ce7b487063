using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Account.Screens;

/// <summary>Asks for the old password and a new one.</summary>
sealed class ChangePasswordScreen : FormScreen
{
    readonly PlayerProfile _profile;
    readonly FormField _old = Fields.Password("ChangePassword.Old");
    readonly FormField _new = Fields.NewPassword();

    public ChangePasswordScreen(PlayerProfile profile)
    {
        _profile = profile;
        LayOut("ChangePassword", "lock", Message("ChangePassword.Message"), [_old, _new, Fields.RepeatedPassword(_new)], MainButton("ChangePassword.Send"));
    }

    protected override Task<Outcome> SendAsync() => _profile.ChangePasswordAsync(_old.Text, _new.Text);

    protected override void OnAccepted()
    {
        Toast.ShowSuccess("ChangePassword.Done");
        base.OnAccepted();
    }
}
