using System.Globalization;

namespace Halvix;

/// <summary>Turns numbers into the texts that players read, and joins texts.</summary>
public static class StringUtil
{
    private const double SMALLEST_ABBREVIATED_DOUBLE = 100_000;
    private const int STANDARD_NOTATION_REQUIRED_LENGTH = 6;
    private const int LONGEST_NUMBER = 309;

    /// <summary>The suffix of each power of a thousand: none, K, M, B, T, then AA to DT.</summary>
    private static readonly string[] m_abbreviations =
    [
        "", "K", "M", "B", "T",
        .. Enumerable.Range(0, 98).Select(index => $"{(char)('A' + index / 26)}{(char)('A' + index % 26)}"),
    ];

    /// <summary>The separators of the language that the game speaks. Only players read them: data and logs keep to one manner.</summary>
    public static NumberFormatInfo separators { get; set; } = NumberFormatInfo.InvariantInfo;

    /// <summary>What the language says for the first of the suffixes.</summary>
    public static string[] thousands { get; set; } = [];

    /// <summary>An amount with at most a few leading digits and a suffix: 12,345 or 1.234M. Digits are cut, not rounded.</summary>
    public static string Abbreviate(double number, int placesAfterDecimal = 3, bool trimTrailingZeros = true) =>
        AbbreviateStandardNotation(number, placesAfterDecimal + 1, trimTrailingZeros);

    public static string AbbreviateStandardNotation(double number, int placesToShow, bool trimTrailingZeros)
    {
        if (!NumberPrecisionUtil.IsNonZero(number) || double.IsInfinity(number))
            return "0";
        if (number < 0)
            return "-" + AbbreviateStandardNotation(-number, placesToShow, trimTrailingZeros);

        Span<char> digits = stackalloc char[LONGEST_NUMBER];
        var count = WriteWholeDigits(number, digits);
        if (count < STANDARD_NOTATION_REQUIRED_LENGTH)
            return Format(number, "#,##0");
        var lead = count % 3 == 0 ? 3 : count % 3;
        var fraction = digits[lead..Math.Min(placesToShow, count)];
        if (trimTrailingZeros)
            fraction = fraction.TrimEnd('0');
        var point = trimTrailingZeros && fraction.IsEmpty ? "" : separators.NumberDecimalSeparator;
        return string.Concat(digits[..lead], point, fraction, GetAbbreviation(count));
    }

    public static string? GetAbbreviation(int digitCount)
    {
        var index = (digitCount - 1) / 3;
        return index < 0 || index >= m_abbreviations.Length ? null
            : index > 0 && index <= thousands.Length ? thousands[index - 1]
            : m_abbreviations[index];
    }

    public static string TrimTrailingZeroes(string text) => text.Contains('.') ? text.TrimEnd('0').TrimEnd('.') : text;

    public static string FormatInt(int value, bool addSignPrefix = false) =>
        Sign(value, addSignPrefix) + value.ToString("n0", separators);

    public static string FormatFloat(float value, bool addSignPrefix = false, bool showPrecision = false) =>
        float.IsInfinity(value)
            ? value.ToString(CultureInfo.InvariantCulture)
            : Sign(value, addSignPrefix) + value.ToString(GetNumberFormat(value, showPrecision), separators);

    public static string FormatDouble(double value, bool addSignPrefix = false, bool showPrecision = false) =>
        double.IsInfinity(value)
            ? value.ToString(CultureInfo.InvariantCulture)
            : Sign(value, addSignPrefix) + Format(value, GetNumberFormat(value, showPrecision));

    /// <summary>A value that is in percent already.</summary>
    public static string FormatPercent(int value, bool addSignPrefix = false) => FormatInt(value, addSignPrefix) + "%";

    public static string FormatPercent(float value, bool addSignPrefix, bool showPrecision) =>
        FormatFloat(value, addSignPrefix, showPrecision) + "%";

    public static string FormatPercent(double value, bool addSignPrefix) => FormatDouble(value, addSignPrefix) + "%";

    /// <summary>A price as the store words it, with a dollar sign where the store left it out.</summary>
    public static string FormatPrice(string currencyCode, string price) =>
        currencyCode == "USD" && !price.Contains('$') ? "$" + price : price;

    /// <summary>Masks the middle of a text, so that an account can be recognised but not used.</summary>
    public static string Obfuscate(string? text, char mask, int exposedAtStart, int exposedAtEnd)
    {
        if (string.IsNullOrEmpty(text))
            return "";
        var masked = text.Length - exposedAtStart - exposedAtEnd;
        return masked <= 0 ? text : text[..exposedAtStart] + new string(mask, masked) + text[^exposedAtEnd..];
    }

    public static string? AppendWithCustomSeparator(string? original, string? append, string separator)
    {
        if (string.IsNullOrEmpty(append))
            return original;
        return string.IsNullOrEmpty(original) ? append : original + separator + append;
    }

    public static string? AppendWithNewLines(string? original, string? append, int count = 2) =>
        AppendWithCustomSeparator(original, append, new string('\n', count));

    public static string? AppendWithSpaces(string? original, string? append, int count = 1) =>
        AppendWithCustomSeparator(original, append, new string(' ', count));

    public static string? AppendWithCommas(string? original, string? append) => AppendWithCustomSeparator(original, append, ", ");

    public static string? FirstLetterToUpper(string? text) =>
        string.IsNullOrEmpty(text) ? text : char.ToUpperInvariant(text[0]) + text[1..];

    /// <summary>A text that no other device makes.</summary>
    public static string GenerateUID()
    {
        var seconds = (long)Math.Round((Clock.UtcNow - DateTime.MinValue).TotalSeconds);
        var language = StableHash(CultureInfo.InstalledUICulture.EnglishName);
        var device = StableHash(Environment.OSVersion.Platform.ToString());
        return $"{language:X}-{device:X}-{seconds:X}-{RandomSource.Range(0, 1_000_000_000):X}";
    }

    public static decimal RoundFactor(int places)
    {
        var factor = 1m;
        for (var i = 0; i < Math.Abs(places); i++)
            factor = places > 0 ? factor * 10 : factor / 10;
        return factor;
    }

    /// <summary>
    /// Writes the digits before the decimal point and counts them; of a large number only the first seven are more than
    /// zeros. Amounts change all the time, so this leaves no garbage.
    /// </summary>
    private static int WriteWholeDigits(double number, Span<char> digits)
    {
        if (number < SMALLEST_ABBREVIATED_DOUBLE)
        {
            number.TryFormat(digits, out var count, "#", CultureInfo.InvariantCulture);
            return count;
        }
        Span<char> notation = stackalloc char[16];
        number.TryFormat(notation, out var length, "0.######e-0", CultureInfo.InvariantCulture);
        var exponent = notation.IndexOf('e');
        digits.Fill('0');
        digits[0] = notation[0];
        notation[Math.Min(2, exponent)..exponent].CopyTo(digits[1..]);
        return int.Parse(notation[(exponent + 1)..length], provider: CultureInfo.InvariantCulture) + 1;
    }

    private static string GetNumberFormat(double value, bool showPrecision)
    {
        if (value is > -SMALLEST_ABBREVIATED_DOUBLE and < SMALLEST_ABBREVIATED_DOUBLE)
            return showPrecision ? "#,##0.00" : "#,##0.##";
        return "0.##e-0";
    }

    private static string Sign(double value, bool addSignPrefix) => addSignPrefix && value > 0 ? "+" : "";

    private static string Format(double value, string format) => value.ToString(format, separators);

    private static int StableHash(string text)
    {
        var hash = 17;
        foreach (var character in text)
            hash = unchecked(hash * 31 + character);
        return hash;
    }
}
