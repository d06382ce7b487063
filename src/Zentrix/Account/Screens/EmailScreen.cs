using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Account.Screens;

/// <summary>
/// Asks for an email address, then opens a screen for the code that is sent to it. After a restart, it continues with the code.
/// </summary>
abstract class EmailScreen : FormScreen
{
    readonly MailedCode _code;

    protected EmailScreen(MailedCode code, string address = "") => (_code, Address, Email) = (code, address, Fields.Email(address));

    /// <summary>The address that the last code was sent to.</summary>
    public string Address { get; private set; }

    protected FormField Email { get; }

    protected abstract Task<Outcome> SendCodeAsync(string address);

    protected abstract CodeScreen NewCodeScreen();

    protected override void OnStart()
    {
        base.OnStart();
        if (_code.Take() is not { } address) return;
        // If the field holds another address, the player has entered it since the code was sent.
        if (Email.IsValid && !Email.Text.Equals(address, StringComparison.OrdinalIgnoreCase)) return;
        Email.Text = Address = address;
        MailCard.ShowAgain(address);
        OnAccepted();
    }

    protected sealed override async Task<Outcome> SendAsync()
    {
        var address = Address = Email.Text;
        var outcome = await SendCodeAsync(address);
        if (outcome == Outcome.Success) _code.Remember(address);
        return outcome;
    }

    protected sealed override async void OnAccepted()
    {
        if (await WhileAlive(Open(NewCodeScreen()).Answer)) Close(true);
        else Email.Input.Focus();
    }
}
