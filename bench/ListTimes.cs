using System.Diagnostics;
using System.Runtime.InteropServices;
using Moonforge.Core;
using Moonforge.Engine;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Time;
using Moonforge.Services;
using Moonforge.Trophies;
using Moonforge.Views;

namespace Moonforge.Bench;

/// <summary>The longest frame while a dialog fills a list of 200 rows, drawn in a small window.</summary>
internal static class ListTimes
{
    private const int Width = 540;
    private const int Height = 960;
    private const int Rows = 200;
    private const int Lists = 10;

    /// <summary>The first time, when everything is new to the runtime, and later.</summary>
    public static string Measure()
    {
        UserFolder.Root = Directory.CreateTempSubdirectory("moonforge").FullName;
        // Long work is sliced by the time that it takes.
        Clock.Source = new SystemTimeSource();
        FrameLoop.Reset();
        Display.SetPixelSize(Width, Height);
        var surface = new WindowSurface(Marshal.AllocHGlobal(Width * Height * 4), Width, Height, Width * 4);
        FrameLoop.Draw = () => Renderer.Draw(surface);
        using var services = new LocalServices();
        GameScene.Build();
        services.EnterScene();
        while (!GameManager.IsReady())
            FrameLoop.RunFrame();
        var times = Enumerable.Range(0, Lists).Select(_ => FillList()).ToArray();
        FrameLoop.Reset();
        Directory.Delete(UserFolder.Root, recursive: true);
        return FormattableString.Invariant($"| {times[0]:0.0} ms | {times[1..].Order().ElementAt(Lists / 2):0.0} ms |");
    }

    private static double FillList()
    {
        var dialog = ViewManager.instance.StackDialog<ProgressionLeaderboardDialog>()!;
        RunFrames(60);
        var start = Stopwatch.GetTimestamp();
        dialog.StartPopulateCellsCoroutine([.. Enumerable.Range(1, Rows).Select(MakeRow)], disableCloseButton: false, showSpinner: true);
        FrameLoop.RunFrame();
        var longest = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        while (dialog.populating)
            longest = Math.Max(longest, RunFrames(1));
        longest = Math.Max(longest, RunFrames(10));
        dialog.Close(skipTween: true);
        RunFrames(60);
        return longest;
    }

    private static LeaderboardEntryModel MakeRow(int place) =>
        new(new CloudScriptLeaderboardEntry { PlayFabId = "P" + place, DisplayName = "Neighbour" + place, Position = place, StatValue = 1000 - place });

    /// <summary>Gives the longest of them, in milliseconds.</summary>
    private static double RunFrames(int count)
    {
        var longest = 0.0;
        for (var i = 0; i < count; i++)
        {
            var start = Stopwatch.GetTimestamp();
            FrameLoop.RunFrame();
            longest = Math.Max(longest, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        return longest;
    }
}
