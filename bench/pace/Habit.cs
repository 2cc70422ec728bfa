namespace Moonforge.Bench;

/// <summary>How somebody plays. Sessions are minutes of play, followed by the hours until the next one.</summary>
internal sealed record Habit(string Name, double SecondsPerTap, double SecondsPerDecision, bool IsCareless, (double Minutes, double HoursAway)[] Sessions)
{
    public static readonly Habit Ordinary = new("ordinary", 5, 3, IsCareless: false, [(30, 11.5), (10, 11.8)]);

    public static readonly Habit LongSession = new("one long session", 5, 3, IsCareless: false, [(120, 22)]);

    public static readonly Habit Careless = new("careless", 10, 3, IsCareless: true, [(30, 11.5), (10, 11.8)]);
}
