using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Account.Screens;

/// <summary>Takes the code that was mailed to a guest, and the password for what is an account from then on.</summary>
sealed class EnterPasswordScreen : CodeScreen
{
    readonly PlayerProfile _profile;

    public EnterPasswordScreen(Session session, PlayerProfile profile, string address)
        : base("EnterPassword", address, MailedCode.ForBinding(session.LocalStorage)) => _profile = profile;

    protected override Task<Outcome> SendAsync(uint code, string password) => _profile.ConfirmEmailAsync(Address, code, password);

    protected override void OnAgreed()
    {
        App.Sounds.PlayOnce(Clips.Success);
        base.OnAgreed();
    }
}
