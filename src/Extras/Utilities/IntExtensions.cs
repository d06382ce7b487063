/*
 * Turns integers into short display text: 999 stays as it is and 1000 becomes 1.0K, while ordinals
 * check the last two digits first, so 111 gives 111th but 121 gives 121st.
 */
using System.Globalization;

namespace Velkor.Extras.Utilities;

public static class IntExtensions
{
    /// <summary>1500 becomes 1.5K.</summary>
    public static string ToShortFormat(this int value) => value is > -1000 and < 1000
        ? value.ToString(CultureInfo.InvariantCulture)
        : string.Create(CultureInfo.InvariantCulture, $"{value / 1000f:0.0}K");

    /// <summary>1st, 2nd, 3rd, 4th, 11th …</summary>
    public static string ToOrdinal(this uint number) => number + (number % 100, number % 10) switch
    {
        (11 or 12 or 13, _) => "th",
        (_, 1) => "st",
        (_, 2) => "nd",
        (_, 3) => "rd",
        _ => "th",
    };
}
