using Velkor.Engine.Drawing;

namespace Velkor.Zentrix.Shop;

/// <summary>Builds rows with a label and an amount, for all money screens.</summary>
static class AmountRow
{
    public static Node Build(string term, string amount, Color? color = null, Node? info = null) =>
        Build(term, Line(amount, Styles.Strong), color, info);

    /// <summary>For an amount that changes.</summary>
    public static Node Build(string term, Label amount, Color? color = null, Node? info = null)
    {
        amount.Color = color ?? Palette.White;
        return Row(Fit(Term(term, Styles.Body.In(Palette.Soft))), info, Spacer(), amount).Gap(Spacing.Small).Named(term);
    }
}
