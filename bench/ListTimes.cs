using Moonforge.Engine;
using Moonforge.Engine.Time;
using Moonforge.Trophies;
using Moonforge.Views;

namespace Moonforge.Bench;

/// <summary>The longest frame while a dialog fills a list of 200 rows, drawn in a small window.</summary>
internal static class ListTimes
{
    private const int Rows = 200;
    private const int Lists = 10;

    /// <summary>The first time, when everything is new to the runtime, and later.</summary>
    public static string Measure()
    {
        // Long work is sliced by the time that it takes.
        using var town = new Town(new SystemTimeSource(), (540, 960), isNew: true);
        FrameLoop.Draw = town.Window!.Draw;
        var times = Enumerable.Range(0, Lists).Select(_ => FillList(town)).ToArray();
        return FormattableString.Invariant($"| {times[0]:0.0} ms | {Times.Median(times[1..]):0.0} ms |");
    }

    private static double FillList(Town town)
    {
        var dialog = ViewManager.instance.StackDialog<ProgressionLeaderboardDialog>()!;
        town.RunFrames(60);
        var longest = Times.Of(() =>
        {
            dialog.StartPopulateCellsCoroutine([.. Enumerable.Range(1, Rows).Select(MakeRow)], disableCloseButton: false, showSpinner: true);
            town.RunFrame();
        });
        while (dialog.populating)
            longest = Math.Max(longest, town.RunFrames(1));
        longest = Math.Max(longest, town.RunFrames(10));
        dialog.Close(skipTween: true);
        town.RunFrames(60);
        return longest;
    }

    private static LeaderboardEntryModel MakeRow(int place) =>
        new(new CloudScriptLeaderboardEntry { PlayFabId = "P" + place, DisplayName = "Neighbour" + place, Position = place, StatValue = 1000 - place });
}
