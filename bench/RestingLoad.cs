using System.Diagnostics;
using System.Globalization;
using Moonforge.Engine;
using Moonforge.Engine.Window;
using Moonforge.Prestige;

namespace Moonforge.Bench;

/// <summary>
/// What the whole program costs the machine while a full town stands in its window and nobody touches it. Each town has a
/// program of its own, as a player's has: after one was closed, memory stays behind, and nobody walks in the next.
/// </summary>
internal static class RestingLoad
{
    /// <summary>Lets the program measure a single town.</summary>
    public const string Command = "rest";

    private const string WaitsForTaps = "waits for taps";
    private const string HasDoneQuests = "has done all quests";

    /// <summary>Seconds of play, which pass in a hurry. By then the last trophy has been told of, and what needs a tap waits for it.</summary>
    private const int Settling = 60;
    private const int FrameRate = 10;

    /// <summary>In these seconds the last code is compiled.</summary>
    private const int WarmUp = 3;
    private const int Seconds = 20;

    /// <summary>A line for each state in which a player may leave the town.</summary>
    /// <param name="load">The share of one core that is allowed.</param>
    /// <param name="memory">The megabytes that are allowed.</param>
    public static IEnumerable<string> Measure(int width, int height, double load, double memory)
    {
        foreach (var state in (string[])["works by itself", WaitsForTaps, HasDoneQuests])
        {
            var start = new ProcessStartInfo(Environment.ProcessPath!, [Command, $"{width}", $"{height}", state]) { RedirectStandardOutput = true };
            using var program = Process.Start(start)!;
            if (program.StandardOutput.ReadToEnd().Split('|') is not [var size, var percent, var megabytes])
                throw new InvalidOperationException($"The town that {state} couldn't be measured.");
            yield return $"| {size} | {state} | {Budget.Show(Parse(percent), 100 * load)} % | {Budget.Show(Parse(megabytes), memory)} MB |";
        }
    }

    /// <summary>Prints the size of the picture, the percentage of a core and the megabytes.</summary>
    public static void Print(int width, int height, string state)
    {
        var time = new HurriedTimeSource();
        using var town = new Town(time, (width, height), isAutomated: state != WaitsForTaps);
        if (state == HasDoneQuests)
            FinishQuests();
        FrameLoop.Draw = town.Window!.Draw;
        for (var frame = 0; frame < Settling * FrameRate; frame++)
        {
            time.Advance(1.0 / FrameRate);
            town.RunFrame();
        }
        var used = Task.Run(TakeTime);
        MainLoop.Run(town.Window);
        Console.Write(string.Create(CultureInfo.InvariantCulture, $"{Town.Size}|{100 * used.Result / Seconds}|{Environment.WorkingSet >> 20}"));
    }

    private static double Parse(string number) => double.Parse(number, CultureInfo.InvariantCulture);

    private static void FinishQuests()
    {
        var prestige = PrestigeManager.instance;
        for (var missing = prestige.GetActivePrestigeLevelQuestCompletionTarget() - prestige.GetQuestsCompleted(); missing > 0; missing--)
        {
            prestige.SkipNextQuestRewardsDisplay();
            prestige.ClaimNextQuest();
        }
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
