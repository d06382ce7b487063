using System.Text.RegularExpressions;

namespace Velkor.Zentrix.Shop.Details;

/// <summary>A form field with a rule. What is wrong with the text is said once the player has gone on.</summary>
sealed partial class DetailField
{
    readonly FormField _field;
    readonly Func<string, bool> _rule;

    /// <param name="hint">Says what to write.</param>
    /// <param name="error">Says what is wrong; both are terms.</param>
    /// <param name="rule">Whether a text will do.</param>
    /// <param name="tidy">Puts a text in order once it is written.</param>
    public DetailField(string hint, string error, Func<string, bool> rule, Func<string, string>? tidy = null)
    {
        (_field, _rule) = (FormField(hint), rule);
        _field.Input.FocusChanged += isFocused =>
        {
            if (isFocused) return;
            if (tidy is not null) _field.Text = tidy(Text);
            if (!IsValid) _field.Error = error;
        };
    }

    public event Action<string> Changed
    {
        add => _field.Input.Changed += value;
        remove => _field.Input.Changed -= value;
    }

    public Node Node => _field.Node;

    public string Text
    {
        get => _field.Text;
        init => _field.Text = value;
    }

    public bool IsValid => _rule(Text);

    public static DetailField Required(string hint, string text = "") =>
        new(hint, "Universal.RequiredField", text => text.Length > 0) { Text = text };

    public static DetailField Optional(string hint) => new(hint, "", _ => true);

    public static DetailField Email(string text = "") => new("Payment.Email", "Universal.WrongEmail", EmailRule().IsMatch) { Text = text };

    public static DetailField Document(string text = "") =>
        new("Payment.Document", "PixPurchase.AccountInf.Error.CPF", TaxNumber.IsValid, TaxNumber.Tidy) { Text = text };

    // Stricter than the one for signing up: payment providers take no other addresses.
    [GeneratedRegex(@"^[\w-\.]+@([\w-]+\.)+[\w-]{2,4}$")]
    private static partial Regex EmailRule();
}
