using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Account.Screens;

/// <summary>Asks for an emailed code and a new password.</summary>
abstract class CodeScreen : FormScreen
{
    readonly MailedCode _mailedCode;
    readonly FormField _code = Fields.Code();
    readonly FormField _password = Fields.NewPassword();

    protected CodeScreen(string term, string address, MailedCode mailedCode)
    {
        (Address, _mailedCode) = (address, mailedCode);
        var otherAddress = TextButton("Account.OtherAddress");
        otherAddress.Clicked += () =>
        {
            mailedCode.Forget();
            Close();
        };
        var message = Term("Account.CodeSent", Styles.Body.Centered().In(Palette.Soft), $"<b>{address}</b>");
        LayOut(term, "mail", message, [_code, _password, Fields.RepeatedPassword(_password)], MainButton($"{term}.Send"), otherAddress);
    }

    /// <summary>The address that the code was sent to.</summary>
    protected string Address { get; }

    public void FocusCode() => _code.Input.Focus();

    protected abstract Task<Outcome> SendAsync(uint code, string password);

    protected sealed override async Task<Outcome> SendAsync()
    {
        var outcome = await SendAsync(uint.Parse(_code.Text), _password.Text);
        // After too many wrong codes, all earlier codes are invalid.
        if (outcome is not (Outcome.Success or Outcome.TooManyCodes)) return outcome;
        _mailedCode.Forget();
        MailCard.Delete();
        return outcome;
    }
}
