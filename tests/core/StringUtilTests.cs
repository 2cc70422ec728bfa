using Halvix;

namespace Moonforge.Tests.Core;

public class StringUtilTests
{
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
        Assert.Equal("100.0K", StringUtil.Abbreviate(100000, trimTrailingZeros: false));
        Assert.Equal("1.000AA", StringUtil.Abbreviate(1e15, trimTrailingZeros: false));
    }

    [Theory]
    [InlineData(1234.567, false, false, "1,234.57")]
    [InlineData(5, false, true, "5.00")]
    [InlineData(250000, false, false, "2.5e5")]
    [InlineData(3, true, false, "+3")]
    [InlineData(-3, true, false, "-3")]
    public void Formats_fractions(double value, bool sign, bool precise, string text) =>
        Assert.Equal(text, StringUtil.FormatDouble(value, sign, precise));

    [Fact]
    public void Joins_and_masks_texts()
    {
        Assert.Equal("x", StringUtil.AppendWithCommas("", "x"));
        Assert.Equal("a", StringUtil.AppendWithCommas("a", ""));
        Assert.Equal("a, b", StringUtil.AppendWithCommas("a", "b"));
        Assert.Equal("ABC****HIJ", StringUtil.Obfuscate("ABCDEFGHIJ", '*', 3, 3));
        Assert.Equal("ABCDEF", StringUtil.Obfuscate("ABCDEF", '*', 3, 3));
        Assert.Equal("$4.99", StringUtil.FormatPrice("USD", "4.99"));
        Assert.Equal("4.99", StringUtil.FormatPrice("EUR", "4.99"));
    }
}
