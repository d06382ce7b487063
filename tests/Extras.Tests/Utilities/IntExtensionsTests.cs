/*
 * Tests the conversion of integers to short display texts: thousands with a K suffix and English
 * ordinals.
 */
using Velkor.Extras.Utilities;

namespace Extras.Tests.Utilities;

public class IntExtensionsTests
{
    [Theory]
    [InlineData(999, "999")]
    [InlineData(1500, "1.5K")]
    [InlineData(-2500, "-2.5K")]
    public void ToShortFormat_abbreviates_thousands(int number, string expected) => Assert.Equal(expected, number.ToShortFormat());

    /// <summary>
    /// 11 and 112 take "th" although they end in 1 and 2, because the last two digits decide for 11
    /// and 12; 21 follows its last digit.
    /// </summary>
    [Theory]
    [InlineData(1, "1st")]
    [InlineData(2, "2nd")]
    [InlineData(4, "4th")]
    [InlineData(11, "11th")]
    [InlineData(21, "21st")]
    [InlineData(112, "112th")]
    public void ToOrdinal_appends_the_English_suffix(uint number, string expected) => Assert.Equal(expected, number.ToOrdinal());
}
