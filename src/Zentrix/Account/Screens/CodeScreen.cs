namespace Velkor.Zentrix.Account.Screens;

/// <summary>Takes a code from a mail, and a new password.</summary>
abstract class CodeScreen : FormScreen
{
    readonly MailedCode _sent;
    readonly FormField _code = Fields.Code();
    readonly FormField _password = Fields.NewPassword();

    protected CodeScreen(string term, string address, MailedCode sent)
    {
        (Address, _sent) = (address, sent);
        var otherAddress = TextButton("Account.OtherAddress");
        otherAddress.Clicked += () =>
        {
            sent.Forget();
            Close();
        };
        var message = Term("Account.CodeSent", Styles.Body.Centered().In(Palette.Soft), $"<b>{address}</b>");
        LayOut(term, "mail", message, [_code, _password, Fields.RepeatedPassword(_password)], MainButton($"{term}.Send"), otherAddress);
    }

    /// <summary>Where the code was mailed to.</summary>
    protected string Address { get; }

    /// <summary>What is typed or pasted now goes into the code's field.</summary>
    public void AwaitCode() => _code.Input.Focus();

    protected abstract Task<Outcome> SendAsync(uint code, string password);

    protected sealed override async Task<Outcome> SendAsync()
    {
        var outcome = await SendAsync(uint.Parse(_code.Text), _password.Text);
        // After too many wrong ones, no code that was sent before is good any more.
        if (outcome is not (Outcome.Success or Outcome.TooManyCodes)) return outcome;
        _sent.Forget();
        MailCard.TakeAway();
        return outcome;
    }
}
