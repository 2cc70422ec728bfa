using Moonforge.Engine.Time;
using Moonforge.Engine.Window;

namespace Moonforge.Bench;

/// <summary>What the whole program costs the machine while a full town stands in its window and nobody touches it.</summary>
internal static class RestingLoad
{
    /// <summary>By then the last trophy has been told of.</summary>
    private const int WarmUp = 45;
    private const int Seconds = 20;

    /// <param name="load">The share of one core that is allowed.</param>
    /// <param name="memory">The megabytes that are allowed.</param>
    public static string Measure(int width, int height, double load, double memory)
    {
        using var town = new Town(new SystemTimeSource(), (width, height));
        var used = Task.Run(TakeTime);
        MainLoop.Run(town.Window!);
        var percent = 100 * used.Result / Seconds;
        return $"| {Town.Size} | {Budget.Show(percent, 100 * load)} % | {Budget.Show(Environment.WorkingSet >> 20, memory)} MB |";
    }

    private static async Task<double> TakeTime()
    {
        await Task.Delay(WarmUp * 1000);
        var before = Environment.CpuUsage.TotalTime;
        await Task.Delay(Seconds * 1000);
        var used = Environment.CpuUsage.TotalTime - before;
        Ending.Request();
        return used.TotalSeconds;
    }
}
