/*
 * Splits the time and garbage of a town's frames into drawing and the rest. The static Measure
 * hooks a timed Draw into FrameLoop; the private one runs a frame and subtracts what that hook
 * left in _drawn. Totals and lists gather in one FrameTimes object per table row, and Times and
 * Budget turn them into the printed line.
 */
using System.Diagnostics;
using Moonforge.Engine;
using Moonforge.Engine.Time;
using Moonforge.Views;

namespace Moonforge.Bench;

/// <summary>Measures each frame of a full town until it is shown in its window.</summary>
internal sealed class FrameTimes
{
    private const int Frames = 3000;
    private const double RestAllowed = 0.3;
    private const double GarbageAllowed = 1000;

    private readonly List<double> _whole = [];
    private readonly List<double> _rest = [];
    private long _garbage;
    private long _restGarbage;
    private (double Time, long Garbage) _drawn;

    /// <summary>One line of the table: medians, and behind them what one frame in a hundred exceeds.</summary>
    public static string Measure(int width, int height, bool isScrolled, double allowed, double allowedAtWorst)
    {
        using var town = new Town(new ManualTimeSource(), (width, height));
        var run = new FrameTimes();
        FrameLoop.Draw = () =>
        {
            var garbage = GC.GetAllocatedBytesForCurrentThread();
            var start = Stopwatch.GetTimestamp();
            town.Window!.Draw();
            run._drawn = (Stopwatch.GetElapsedTime(start).TotalMilliseconds, GC.GetAllocatedBytesForCurrentThread() - garbage);
        };
        var board = ViewManager.instance.GetGameboardPanel()!.scrollRect!;
        for (var frame = 0; frame < Frames; frame++)
        {
            // The position stays between 0 and 1. A full sweep takes 2π × 240, about 1508 frames,
            // so the 1500 counted ones cover nearly a whole one.
            board.VerticalPosition = isScrolled ? 0.5f + 0.5f * MathF.Cos(frame / 240f) : 0.5f;
            // Everything has warmed up in the second half.
            run.Measure(town, isCounted: frame >= Frames / 2);
        }
        // With 1500 counted frames, At(0.99) takes index 1485 of the sorted times, which leaves 14
        // behind it.
        return $"| {Town.Size} | {(isScrolled ? "scrolled" : "untouched")} "
            + $"| {Budget.Show(Times.Median(run._whole), allowed)} | {Budget.Show(Times.At(run._whole, 0.99), allowedAtWorst)} "
            + $"| {Budget.Show(Times.Median(run._rest), RestAllowed)} | {Budget.Show(run._restGarbage / run._whole.Count, GarbageAllowed)} bytes "
            + $"| {run._garbage / run._whole.Count} bytes |";
    }

    private void Measure(Town town, bool isCounted)
    {
        // Cleared first, so that a frame in which Draw isn't called counts wholly as rest instead
        // of subtracting the previous drawing.
        _drawn = default;
        var garbage = GC.GetAllocatedBytesForCurrentThread();
        var start = Stopwatch.GetTimestamp();
        town.RunFrame();
        var whole = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        garbage = GC.GetAllocatedBytesForCurrentThread() - garbage;
        if (!isCounted)
            return;
        _garbage += garbage;
        _restGarbage += garbage - _drawn.Garbage;
        _whole.Add(whole);
        _rest.Add(whole - _drawn.Time);
    }
}
