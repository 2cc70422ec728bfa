/*
 * Pins down how numbers, prices and texts are worded for display: shortened amounts with suffixes,
 * fractions, percentages, comma lists and masked text. Most tests are tables of input and exact
 * output, and the edges of each rule are in the rows. One test walks through the powers of ten to
 * tie the shortened amounts to the suffix lookup.
 */
using Halvix;

namespace Moonforge.Tests.Core;

public class StringUtilTests
{
    /// <summary>
    /// Below 100,000 the amount is rounded to a whole number, so 99999.6 already becomes 100K. From
    /// there on four digits are kept and the rest is cut, not rounded: 123456 gives 123.4K and
    /// 1234999 gives 1.234M. Values that are not finite read as 0.
    /// </summary>
    [Theory]
    [InlineData(0, "0")]
    [InlineData(0.3, "0")]
    [InlineData(0.7, "1")]
    [InlineData(999.4, "999")]
    [InlineData(12345.6, "12,346")]
    [InlineData(99999.4, "99,999")]
    [InlineData(99999.6, "100K")]
    [InlineData(100000, "100K")]
    [InlineData(123456, "123.4K")]
    [InlineData(999999.4, "999.9K")]
    [InlineData(999999.96, "1M")]
    [InlineData(1234999, "1.234M")]
    [InlineData(12345678, "12.34M")]
    [InlineData(1.5e12, "1.5T")]
    [InlineData(1e15, "1AA")]
    [InlineData(2.5e16, "25AA")]
    [InlineData(1e18, "1AB")]
    [InlineData(double.MaxValue, "179.7DT")]
    [InlineData(-123456, "-123.4K")]
    [InlineData(double.NaN, "0")]
    [InlineData(double.PositiveInfinity, "0")]
    public void Abbreviates_amounts(double number, string text) => Assert.Equal(text, StringUtil.Abbreviate(number));

    [Fact]
    public void Keeps_zeros_when_asked()
    {
        // Four digits are kept in both cases, so the number of decimals depends on the size of the
        // leading part.
        Assert.Equal("100.0K", StringUtil.Abbreviate(100000, trimTrailingZeros: false));
        Assert.Equal("1.000AA", StringUtil.Abbreviate(1e15, trimTrailingZeros: false));
    }

    [Fact]
    public void Amounts_in_a_row_are_never_worded_smaller()
    {
        // Every power of ten has its suffix, and the next amount above keeps the digits of the one below.
        for (var exponent = 5; exponent <= 308; exponent++)
        {
            // The suffix lookup takes a count of digits, one more than the exponent. For exponent
            // 5 the remainder is 2, which picks "100", and six digits give K: 100K.
            var expected = new[] { "1", "10", "100" }[exponent % 3] + StringUtil.GetAbbreviation(exponent + 1);
            Assert.Equal(expected, StringUtil.Abbreviate(double.Parse($"1e{exponent}")));
        }
        // Up to three digits there is no suffix, and 309 digits, the length of the largest double,
        // is the last count that has one. Counts outside the range give null.
        Assert.Equal(("", "K", "DT"), (StringUtil.GetAbbreviation(3), StringUtil.GetAbbreviation(4), StringUtil.GetAbbreviation(309)));
        Assert.Null(StringUtil.GetAbbreviation(310));
        Assert.Null(StringUtil.GetAbbreviation(-2));
    }

    /// <summary>
    /// At most two decimals are shown, with 0.125 rounding up to 0.13. The precise flag keeps
    /// trailing zeros, as in 5.00, but adds none to the short form 2.5e5. The sign flag only adds a
    /// plus, since a minus is shown anyway.
    /// </summary>
    [Theory]
    [InlineData(1234.567, false, false, "1,234.57")]
    [InlineData(5, false, true, "5.00")]
    [InlineData(0.125, false, false, "0.13")]
    [InlineData(250000, false, false, "2.5e5")]
    [InlineData(-250000, true, true, "-2.5e5")]
    [InlineData(3, true, false, "+3")]
    [InlineData(-3, true, false, "-3")]
    [InlineData(double.PositiveInfinity, false, true, "Infinity")]
    public void Formats_fractions(double value, bool sign, bool precise, string text)
    {
        Assert.Equal(text, StringUtil.FormatDouble(value, sign, precise));
        Assert.Equal(text, StringUtil.FormatFloat((float)value, sign, precise));
        // A percentage is the same text with a sign behind it; the value is not multiplied by 100.
        Assert.Equal(text + "%", StringUtil.FormatPercent((float)value, sign, precise));
    }

    [Fact]
    public void Formats_whole_numbers()
    {
        Assert.Equal("+1,234,567", StringUtil.FormatInt(1234567, addSignPrefix: true));
        // Zero gets no plus, even when a sign is asked for.
        Assert.Equal("0", StringUtil.FormatInt(0, addSignPrefix: true));
        Assert.Equal("-50%", StringUtil.FormatPercent(-50, addSignPrefix: true));
        Assert.Equal("+12.5%", StringUtil.FormatPercent(12.5, addSignPrefix: true));
    }

    /// <summary>
    /// A null or empty side is left out together with its comma.
    /// </summary>
    [Theory]
    [InlineData(null, "x", "x")]
    [InlineData("", "x", "x")]
    [InlineData("a", "", "a")]
    [InlineData("a", null, "a")]
    [InlineData("a", "b", "a, b")]
    public void Joins_what_is_there(string? original, string? append, string joined) =>
        Assert.Equal(joined, StringUtil.AppendWithCommas(original, append));

    /// <summary>
    /// Three letters stay at each end, so ten letters have four masked and six have none.
    /// </summary>
    [Theory]
    [InlineData("ABCDEFGHIJ", "ABC****HIJ")]
    [InlineData("ABCDEF", "ABCDEF")]
    [InlineData(null, "")]
    public void Masks_the_middle(string? text, string masked) => Assert.Equal(masked, StringUtil.Obfuscate(text, '*', 3, 3));

    /// <summary>
    /// A bare number gets the currency's symbol, while a price that already carries one is left as
    /// it is.
    /// </summary>
    [Theory]
    [InlineData("USD", "4.99", "$4.99")]
    [InlineData("USD", "$4.99", "$4.99")]
    [InlineData("EUR", "4,99 €", "4,99 €")]
    public void Prices(string currency, string price, string text) => Assert.Equal(text, StringUtil.FormatPrice(currency, price));
}
