/*
 * Tests the formatting of numbers, dates and enum values as text. Numbers come in as strings, so
 * they can be far larger than any built-in integer type.
 */
using Velkor.Framework.Utilities;

namespace Framework.Tests.Utilities;

public class FormattingTests
{
    /// <summary>
    /// The first decimal is cut: 1050 is 1.05 thousand and shows 1.0K, and 999999 does not become
    /// 1000.0K. Each suffix covers three digits, and the single letters begin at 10^18.
    /// </summary>
    [Theory]
    [InlineData("0", "0")]
    [InlineData("999", "999")]
    [InlineData("1000", "1.0K")]
    [InlineData("1050", "1.0K")]
    [InlineData("999999", "999.9K")]
    [InlineData("1234567", "1.2M")]
    [InlineData("98765432", "98.7M")]
    [InlineData("123456789012", "123.4B")]
    [InlineData("1234567890123456", "1.2Q")]
    [InlineData("1234567890123456789", "1.2a")]
    public void Short_numbers_are_cut_not_rounded(string number, string expected) =>
        Assert.Equal(expected, new NumericalFormatter().Format(number));

    [Theory]
    [InlineData(26, "z")]
    [InlineData(27, "aa")]
    [InlineData(52, "az")]
    [InlineData(53, "ba")]
    public void Very_large_numbers_get_letter_suffixes_in_alphabetical_order(int letters, string expected) =>
        Assert.Equal($"1.2{expected}", new NumericalFormatter().Format("12" + new string('0', 3 * (letters + 5) - 1)));

    [Fact]
    public void Halves_are_rounded_to_the_even_digit() =>
        Assert.Equal([0.12, 0.38], [0.125.RoundWithTolerance(2), 0.375.RoundWithTolerance(2)]);

    [Fact]
    public void Analytics_timestamps_end_with_the_UTC_marker() =>
        Assert.Equal("2024-05-01 13:04:05Z", new DateTime(2024, 5, 1, 13, 4, 5, DateTimeKind.Utc).ToAnalyticsUniversalTime());

    [Fact]
    public void GetStringValue_returns_the_text_of_an_enum_value_or_null()
    {
        Assert.Equal("develop", Sample.Named.GetStringValue());
        Assert.Null(Sample.Plain.GetStringValue());
    }

    enum Sample
    {
        [StringValue("develop")] Named,
        Plain,
    }
}
