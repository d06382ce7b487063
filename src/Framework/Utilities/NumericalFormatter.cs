using System.Globalization;

namespace Velkor.Framework.Utilities;

/// <summary>Abbreviates whole numbers: 1234 becomes 1.2K. The result is truncated, not rounded.</summary>
public class NumericalFormatter
{
    const string Suffixes = "KMBTQ";

    public string Format(object number) => FormatNumberString(Convert.ToString(number, CultureInfo.InvariantCulture) ?? "");

    public string FormatNumberString(string number)
    {
        if (number.Length < 4) return number;
        var (thousands, extraDigits) = Math.DivRem(number.Length - 1, 3);
        var point = extraDigits + 1;
        return $"{number[..point]}.{number[point]}{Suffix(thousands)}";
    }

    // After the named suffixes come a to z, then aa to zz.
    static string Suffix(int thousands)
    {
        if (thousands <= Suffixes.Length) return Suffixes[thousands - 1].ToString();
        var (first, second) = Math.DivRem(thousands - Suffixes.Length - 1, 26);
        return first == 0 ? $"{Letter(second)}" : $"{Letter(first - 1)}{Letter(second)}";
    }

    static char Letter(int index) => (char)('a' + index);
}
