using System.Globalization;
using System.Text.RegularExpressions;

namespace Velkor.Zentrix.Shop.Withdraw;

/// <summary>Parses an amount: digits, optionally followed by a comma or point and cents.</summary>
static partial class AmountText
{
    public static bool TryRead(string text, out decimal amount)
    {
        amount = 0;
        return ValidFormat().IsMatch(text)
            && decimal.TryParse(text.Replace(',', '.'), NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out amount);
    }

    [GeneratedRegex(@"^[0-9]+([.,][0-9]{1,2})?\z")]
    private static partial Regex ValidFormat();
}
