namespace Velkor.Zentrix.Account.Screens;

/// <summary>Takes an e-mail address, and above itself the code that is mailed there. After a restart it goes on with the code.</summary>
abstract class AddressScreen : FormScreen
{
    readonly MailedCode _code;

    protected AddressScreen(MailedCode code, string address = "") => (_code, Address, Email) = (code, address, Fields.Email(address));

    /// <summary>Where the last code was mailed to.</summary>
    public string Address { get; private set; }

    protected FormField Email { get; }

    protected abstract Task<Outcome> SendCodeAsync(string address);

    protected abstract CodeScreen NewCodeScreen();

    protected override void OnStart()
    {
        base.OnStart();
        if (_code.Take() is not { } address) return;
        // Whoever comes with another address has written that since.
        if (Email.IsRight && !Email.Text.Equals(address, StringComparison.OrdinalIgnoreCase)) return;
        Email.Text = Address = address;
        OnAgreed();
    }

    protected sealed override async Task<Outcome> SendAsync()
    {
        var address = Address = Email.Text;
        var outcome = await SendCodeAsync(address);
        if (outcome == Outcome.Success) _code.SentTo(address);
        return outcome;
    }

    protected sealed override async void OnAgreed()
    {
        if (await Keep(Open(NewCodeScreen()).Answer)) Close(true);
        else Email.Input.Focus();
    }
}
