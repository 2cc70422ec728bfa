using System.Globalization;
using Moonforge.Services;

namespace Moonforge.Tests.Session;

public sealed class CountryTests
{
    [Theory]
    [InlineData("de-CH", "CH")]
    [InlineData("zh-Hans-CN", "CN")]
    [InlineData("es-419", null)]
    [InlineData("en", null)]
    [InlineData("eo", null)]
    [InlineData("", null)]
    public void A_language_without_a_country_is_no_reason_to_stay_outside(string language, string? country) =>
        Assert.Equal(country, LocalBackend.CountryOf(CultureInfo.GetCultureInfo(language)));
}
