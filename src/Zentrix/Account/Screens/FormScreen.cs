using Velkor.Engine.Layout;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Account.Screens;

/// <summary>
/// A form with one submit button, which is enabled while all fields are valid. Enter focuses the next invalid field, or submits the form.
/// The screen returns true once the server has accepted it.
/// </summary>
abstract class FormScreen : PageScreen
{
    const float IconFrameSize = 190;

    readonly Label _error = Paragraph("", Styles.Small.Centered().In(Palette.CoralLight)).Hidden();
    // Over the button but not its child, so that it doesn't fade while the button is disabled.
    readonly Node _spinner = Stack(Spinner(72)).Size(72, 72).Over(Anchor.BottomRight, -Spacing.Large - Spacing.Medium, Spacing.Large + 38).Hidden();
    IReadOnlyList<FormField> _fields = [];
    Button _send = null!;
    string _refusalTerm = "";

    /// <summary>The field that shows the error if the server refuses.</summary>
    protected virtual FormField RefusedField => _fields[0];

    /// <summary>Builds the screen. Call this last in the constructor.</summary>
    /// <param name="term">Prefix of the terms for title, message and refusal.</param>
    protected void LayOut(string term, string icon, Label message, FormField[] fields, Button send, params ReadOnlySpan<Node?> more) =>
        LayOut($"{term}.Title", [IconAndMessage(icon, message), Form(term, fields, send), .. more]);

    /// <summary>Creates a card with the fields and the submit button.</summary>
    protected Node Form(string term, FormField[] fields, Button send)
    {
        (_fields, _send, _refusalTerm) = (fields, send, $"{term}.Refused");
        send.Clicked += Send;
        foreach (var field in fields)
        {
            field.Input.Changed += _ => OnChanged();
            field.Input.Submitted += _ => OnSubmitted();
        }
        OnChanged();
        return Card([.. fields.Select(field => field.Node), _error, send, _spinner]);
    }

    protected static Node TermsAndPrivacy(Session session)
    {
        var terms = Term("Account.Terms", Styles.Small.Centered());
        var pages = session.Pages;
        terms.LinkClicked += link => App.Device.OpenUrl(link == "Privacy" ? pages.PrivacyPolicyUrl : pages.TermsUrl);
        return terms;
    }

    /// <summary>Sends the form. This continues after the screen is closed, so that its result is saved for the next time.</summary>
    protected abstract Task<Outcome> SendAsync();

    protected virtual void OnAccepted() => Close(true);

    protected virtual void OnRefused()
    {
        RefusedField.Error = _refusalTerm;
        RefusedField.Input.Focus(selectsAll: true);
    }

    protected void ShowError(string term)
    {
        _error.SetTerm(term);
        _error.Node.Active = true;
    }

    protected override void OnStart() => (_fields.FirstOrDefault(field => !field.IsValid) ?? _fields[0]).Input.Focus();

    static Node IconAndMessage(string icon, Label message) => Column(
        Stack(Icon(icon, 92, Palette.GoldLight)).Size(IconFrameSize, IconFrameSize).On(Surfaces.Raised.Rounded).AlignSelf(Align.Center),
        message).Gap(Spacing.Medium).Pad((Spacing.Medium, Spacing.Small));

    async void Send()
    {
        _spinner.Active = true;
        // Clear the previous error before trying again.
        RefusedField.Error = null;
        OnChanged();
        var outcome = await WhileAlive(SendAsync());
        _spinner.Active = false;
        OnChanged();
        if (outcome is Outcome.Refused or Outcome.NoResponse) App.Sounds.PlayOnce(Clips.Error);
        if (outcome == Outcome.Success) OnAccepted();
        else if (outcome == Outcome.Refused) OnRefused();
        else if (outcome != Outcome.Canceled) OfferRetry($"Account.{outcome}");
    }

    /// <summary>Focuses the last field, so that Enter retries.</summary>
    void OfferRetry(string term)
    {
        ShowError(term);
        _fields[^1].Input.Focus(selectsAll: true);
    }

    void OnChanged()
    {
        _error.Node.Active = false;
        _send.Interactable = !_spinner.Active && _fields.All(field => field.IsValid);
    }

    void OnSubmitted()
    {
        if (_send.Interactable) _send.Click();
        // A field is still invalid, or the player pressed Enter again after a refusal.
        if (!_spinner.Active) (_fields.FirstOrDefault(field => !field.IsValid) ?? RefusedField).Input.Focus();
    }
}
