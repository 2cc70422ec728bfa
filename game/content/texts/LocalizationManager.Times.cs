using System.Globalization;
using Halvix;
using Moonforge.Core;

namespace Moonforge.Content;

/// <summary>How numbers, durations and moments read.</summary>
public sealed partial class LocalizationManager
{
    private TimeUnit[] m_timeUnits = [];

    /// <summary>
    /// A duration, its largest units first. Fewer than one significant unit means all of them; rounding up concerns the
    /// last unit shown.
    /// </summary>
    public string FormatTime(
        int seconds, int numSignificantUnits = int.MinValue, bool showDays = true, bool abbreviateUnits = true, bool roundUp = false)
    {
        var total = Math.Abs((long)seconds);
        var counts = CountUnits(total, showDays);
        if (numSignificantUnits >= 1 && counts.Count > numSignificantUnits)
        {
            var last = counts[numSignificantUnits - 1].unit.seconds;
            if (roundUp)
                counts = CountUnits((total + last / 2) / last * last, showDays);
            counts = counts[..Math.Min(numSignificantUnits, counts.Count)];
        }
        var text = string.Join(' ', counts.Select(part => part.unit.Write(part.count, abbreviateUnits)));
        return seconds < 0 ? "-" + text : text;
    }

    /// <summary>A duration in its largest unit; up to four days count in hours.</summary>
    public string FormatTimeAbbrevated(int seconds) =>
        FormatTime(seconds, 1, showDays: Math.Abs((long)seconds) >= 5 * TimeUtil.SECONDS_PER_DAY);

    public string FormatDayAndTime(DateTime dateTime) =>
        $"{GetPrefixedText("DayOfWeek_", dateTime.DayOfWeek.ToString())} {dateTime.ToString("HH:mm", CultureInfo.InvariantCulture)}";

    /// <summary>A moment in the device's own time and manner.</summary>
    public string GetLocalizedDateTime(int eventTime) =>
        DateTimeOffset.FromUnixTimeSeconds(eventTime).LocalDateTime.ToString("g", CultureInfo.InstalledUICulture);

    /// <summary>The units that a duration has any of; a duration of nothing has 0 seconds.</summary>
    private List<(TimeUnit unit, long count)> CountUnits(long seconds, bool showDays)
    {
        var counts = new List<(TimeUnit, long)>();
        foreach (var unit in m_timeUnits.Skip(showDays ? 0 : 1))
        {
            var count = seconds / unit.seconds;
            seconds %= unit.seconds;
            if (count > 0 || (unit.seconds == 1 && counts.Count == 0))
                counts.Add((unit, count));
        }
        return counts;
    }

    private void CacheFormats()
    {
        StringUtil.separators = new NumberFormatInfo
        {
            NumberDecimalSeparator = LanguageTable.GetText("DecimalSeparator") ?? ".",
            NumberGroupSeparator = LanguageTable.GetText("ThousandsSeparator") ?? ",",
        };
        StringUtil.thousands = LanguageTable.GetText("ThousandsSuffixes")?.Split('|') ?? [];
        m_timeUnits =
            [Unit(TimeUtil.SECONDS_PER_DAY, "Day", "D"), Unit(3600, "Hour", "H"), Unit(60, "Minute", "M"), Unit(1, "Second", "S")];
        TimeUtil.units = [.. m_timeUnits.Select(unit => unit.letter)];

        TimeUnit Unit(long seconds, string name, string letter) => new(
            seconds, GetPrefixedText("Phrase_", name), GetPrefixedText("Phrase_", name + "s"), GetPrefixedText("FormatTimeRemaining_", letter));
    }
}
