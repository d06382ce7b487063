using System.Globalization;

namespace Velkor.Engine.Text;

/// <summary>Whether a line may end after a character.</summary>
enum LineBreak : byte
{
    Never,
    Allowed,
    WithHyphen,
    Always,
}

/// <summary>Where lines may end in English, Russian and Portuguese.</summary>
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

    /// <summary>A space that a line may end with; the no-break spaces are none.</summary>
    public static bool IsSpace(char character) =>
        char.IsWhiteSpace(character) && character is not ('\u00A0' or '\u2007' or '\u202F');

    // No line starts with a dash.
    static bool IsDash(char character) => character is '–' or '—';

    // "5 €", "R$ 5", or the picture of a coin with "5" or "x2" beside it.
    static bool IsAmount(char before, char after) =>
        (char.IsDigit(before) && IsCurrency(after)) || (IsCurrency(before) && (char.IsDigit(after) || after == 'x'));

    static bool IsCurrency(char character) =>
        character == RichText.SpriteMark || char.GetUnicodeCategory(character) == UnicodeCategory.CurrencySymbol;
}
