using System.Diagnostics;

namespace Moonforge.Bench;

/// <summary>How long things take, in milliseconds.</summary>
internal static class Times
{
    public static double Of(Action action)
    {
        var start = Stopwatch.GetTimestamp();
        action();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    public static double[] Of(int count, Action action) => [.. Enumerable.Range(0, count).Select(_ => Of(action))];

    public static double Median(IReadOnlyCollection<double> times) => At(times, 0.5);

    /// <summary>The one that such a share of them stays below.</summary>
    public static double At(IReadOnlyCollection<double> times, double share) => times.Order().ElementAt((int)(times.Count * share));
}
