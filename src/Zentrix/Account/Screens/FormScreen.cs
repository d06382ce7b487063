using Velkor.Engine.Layout;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Account.Screens;

/// <summary>
/// Fields, and one button that sends what stands in them once nothing is wrong with it. Enter goes on to what is still to be
/// written, and then sends. True: the server has agreed.
/// </summary>
abstract class FormScreen : PageScreen
{
    const float BadgeSize = 190;

    readonly Label _problem = Words("", Styles.Small.Centered().In(Palette.CoralLight)).Hidden();
    // On the button, but not as pale.
    readonly Node _spinner = Stack(Spinner(72)).Size(72, 72).Over(Anchor.BottomRight, -Spacing.Large - Spacing.Medium, Spacing.Large + 38).Hidden();
    IReadOnlyList<FormField> _fields = [];
    Button _send = null!;
    string _refusal = "";

    /// <summary>Where the term's refusal is told.</summary>
    protected virtual FormField RefusedField => _fields[0];

    /// <summary>Puts the screen together; its constructor ends with this.</summary>
    /// <param name="term">Its title, message and refusal are shown.</param>
    protected void LayOut(string term, string icon, Label message, FormField[] fields, Button send, params ReadOnlySpan<Node?> more) =>
        LayOut($"{term}.Title", [Badge(icon, message), Form(term, fields, send), .. more]);

    /// <summary>A card with the fields and their button.</summary>
    protected Node Form(string term, FormField[] fields, Button send)
    {
        (_fields, _send, _refusal) = (fields, send, $"{term}.Refused");
        send.Clicked += Send;
        foreach (var field in fields)
        {
            field.Input.Changed += _ => OnChanged();
            field.Input.Submitted += _ => GoOn();
        }
        OnChanged();
        return Card([.. fields.Select(field => field.Node), _problem, send, _spinner]);
    }

    protected static Node TermsAndPrivacy(Session session)
    {
        var terms = Term("Account.Terms", Styles.Small.Centered());
        var pages = session.Pages;
        terms.LinkClicked += link => App.Device.OpenAddress(link == "Privacy" ? pages.PrivacyPolicyUrl : pages.TermsUrl);
        return terms;
    }

    /// <summary>Goes on even if the screen has closed, to keep what the player needs next time.</summary>
    protected abstract Task<Outcome> SendAsync();

    protected virtual void OnAgreed() => Close(true);

    protected virtual void OnRefused()
    {
        RefusedField.Error = _refusal;
        RefusedField.Input.Focus(selectsAll: true);
    }

    protected void ShowProblem(string term)
    {
        _problem.Says(term);
        _problem.Node.Active = true;
    }

    protected override void OnStart() => (_fields.FirstOrDefault(field => !field.IsRight) ?? _fields[0]).Input.Focus();

    static Node Badge(string icon, Label message) => Column(
        Stack(Icon(icon, 92, Palette.GoldLight)).Size(BadgeSize, BadgeSize).On(Surfaces.Raised.Rounded).AlignSelf(Align.Center),
        message).Gap(Spacing.Medium).Pad((Spacing.Medium, Spacing.Small));

    async void Send()
    {
        _spinner.Active = true;
        // It may be right this time.
        RefusedField.Error = null;
        OnChanged();
        var outcome = await Keep(SendAsync());
        _spinner.Active = false;
        OnChanged();
        if (outcome is Outcome.Refused or Outcome.NoAnswer) App.Sounds.PlayOnce(Clips.Error);
        if (outcome == Outcome.Success) OnAgreed();
        else if (outcome == Outcome.Refused) OnRefused();
        else if (outcome != Outcome.Left) TryAgainAfter($"Account.{outcome}");
    }

    /// <summary>Another Enter tries again.</summary>
    void TryAgainAfter(string problem)
    {
        ShowProblem(problem);
        _fields[^1].Input.Focus(selectsAll: true);
    }

    void OnChanged()
    {
        _problem.Node.Active = false;
        _send.Interactable = !_spinner.Active && _fields.All(field => field.IsRight);
    }

    void GoOn()
    {
        if (_send.Interactable) _send.Click();
        // Something is still missing, or Enter was pressed twice and a refusal has come in between.
        if (!_spinner.Active) (_fields.FirstOrDefault(field => !field.IsRight) ?? RefusedField).Input.Focus();
    }
}
