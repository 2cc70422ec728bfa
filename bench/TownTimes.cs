using Moonforge.Core;
using Moonforge.Engine.Time;
using Moonforge.Production;

namespace Moonforge.Bench;

/// <summary>The running game with twelve workshops that work by themselves: its rules in a frame, and a week away.</summary>
internal static class TownTimes
{
    private const int Frames = 3000;
    private const int Returns = 200;
    private const double FrameAllowed = 0.1;
    private const double ReturnAllowed = 20;

    /// <summary>What a frame takes and leaves, then the first return and the later ones.</summary>
    public static IEnumerable<string> Measure()
    {
        using var town = new Town(new ManualTimeSource());
        Times.Of(Frames, () => town.RunFrame());
        var garbage = GC.GetAllocatedBytesForCurrentThread();
        var frame = Times.Median(Times.Of(Frames, () => town.RunFrame()));
        garbage = (GC.GetAllocatedBytesForCurrentThread() - garbage) / Frames;
        yield return $"| a frame without drawing | {Budget.Show(frame, FrameAllowed)} ms, {garbage} bytes of garbage |";
        var returns = Times.Of(Returns, ComeBack);
        yield return $"| 7 days away | {Budget.Show(returns[0], ReturnAllowed)} ms at first, {Budget.Show(Times.Median(returns), ReturnAllowed)} ms later |";
    }

    private static void ComeBack()
    {
        IdleManager.instance.SetLastIdleTime(TimeManager.instance.GetServerTime() - 7 * TimeUtil.SECONDS_PER_DAY);
        IdleManager.instance.ProcessOffline();
    }
}
