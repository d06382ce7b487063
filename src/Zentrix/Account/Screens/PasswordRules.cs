using Velkor.Engine.Layout;

namespace Velkor.Zentrix.Account.Screens;

/// <summary>The rules for new passwords, shown as a checklist below the field.</summary>
static class PasswordRules
{
    const int MinLength = 6;
    const string Symbols = "!@#$%^&*()-_=+[]{}/|<>?";

    static readonly (string Term, Func<string, bool> IsMet)[] All =
    [
        ("Account.Password.Length", text => text.Length >= MinLength),
        ("Account.Password.SmallLetter", text => text.Any(char.IsLower)),
        ("Account.Password.Capital", text => text.Any(char.IsUpper)),
        ("Account.Password.Digit", text => text.Any(char.IsDigit)),
        ("Account.Password.Symbol", text => text.Any(Symbols.Contains)),
    ];

    public static bool AreMet(string text) => All.All(rule => rule.IsMet(text));

    public static Node ListFor(TextField input) =>
        Column([.. All.Select(rule => NewRow(input, rule.Term, rule.IsMet))]).Gap(Spacing.Tiny).Pad((Spacing.Medium, Spacing.Tiny)).Named("Rules");

    static Node NewRow(TextField input, string term, Func<string, bool> isMet)
    {
        var tick = Icon("check", 36);
        var label = Fit(Term(term, Styles.Small));
        Show(input.Text);
        input.Changed += Show;
        return Row(tick, label.Grow()).Gap(Spacing.Small).Along(Align.Center);

        void Show(string text)
        {
            tick.Color = isMet(text) ? Palette.Green : Palette.Soft.WithAlpha(0.3f);
            label.Color = isMet(text) ? Palette.White : Palette.Soft;
        }
    }
}
