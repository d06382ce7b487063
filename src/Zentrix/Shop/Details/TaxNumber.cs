using System.Text.RegularExpressions;

namespace Velkor.Zentrix.Shop.Details;

/// <summary>The Brazilian taxpayer number of a person (CPF, 11 digits) or a company (CNPJ, 14 digits).</summary>
static partial class TaxNumber
{
    /// <summary>Accepts digits only, or the full format with separators. Doesn't verify the number itself.</summary>
    public static bool IsValid(string text) => ValidFormat().IsMatch(text);

    /// <summary>Adds the separators if the number is complete.</summary>
    public static string Format(string text) => OnlyDigits().IsMatch(text)
        ? text.Length == 11
            ? $"{text[..3]}.{text[3..6]}.{text[6..9]}-{text[9..]}"
            : $"{text[..2]}.{text[2..5]}.{text[5..8]}/{text[8..12]}-{text[12..]}"
        : text;

    public static string DigitsOf(string text) => Separators().Replace(text, "");

    [GeneratedRegex(@"^(\d{3}\.\d{3}\.\d{3}-\d{2}|\d{11}|\d{2}\.\d{3}\.\d{3}/\d{4}-\d{2}|\d{14})$")]
    private static partial Regex ValidFormat();

    [GeneratedRegex(@"^(\d{11}|\d{14})$")]
    private static partial Regex OnlyDigits();

    [GeneratedRegex(@"[^\d]")]
    private static partial Regex Separators();
}
