using System.Globalization;

namespace Velkor.Engine.Text;

/// <summary>The rules for line breaks in English, Russian and Portuguese.</summary>
static class LineBreaks
{
    const char SoftHyphen = '\u00AD';

    public static LineBreak After(string text, int index)
    {
        var character = text[index];
        if (character == '\n') return LineBreak.Always;
        if (index + 1 == text.Length) return LineBreak.Never;
        if (character == SoftHyphen) return LineBreak.WithHyphen;

        var before = index > 0 ? text[index - 1] : ' ';
        var after = text[index + 1];
        var isAllowed = IsSpace(character)
            ? !IsSpace(after) && !IsDash(after) && !IsAmount(before, after)
            : (character == '-' || IsDash(character)) && char.IsLetter(before) && char.IsLetter(after);
        return isAllowed ? LineBreak.Allowed : LineBreak.Never;
    }

    /// <summary>True for spaces at which a line may end; no-break spaces don't count.</summary>
    public static bool IsSpace(char character) =>
        char.IsWhiteSpace(character) && character is not ('\u00A0' or '\u2007' or '\u202F');

    // A line never starts with a dash.
    static bool IsDash(char character) => character is '–' or '—';

    // Keeps amounts together: "5 €", "R$ 5", or the picture of a coin next to "5" or "x2".
    static bool IsAmount(char before, char after) =>
        (char.IsDigit(before) && IsCurrency(after)) || (IsCurrency(before) && (char.IsDigit(after) || after == 'x'));

    static bool IsCurrency(char character) =>
        character == RichText.SpriteMark || char.GetUnicodeCategory(character) == UnicodeCategory.CurrencySymbol;
}
