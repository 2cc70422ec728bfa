namespace Moonforge.Content;

/// <summary>A unit in which durations are written, with its words in the current language.</summary>
internal sealed record TimeUnit(long seconds, string singular, string plural, string letter)
{
    public string Write(long count, bool abbreviated) =>
        abbreviated ? $"{count}{letter}" : $"{count} {(count == 1 ? singular : plural)}";
}
