using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Time;
using Moonforge.Production;

namespace Moonforge.Bench;

/// <summary>An hour of the same town, once watched and once worked out as for somebody who is away, before the time away is cut.</summary>
internal static class LiveAndAway
{
    private const int Hour = 3600;
    private const double SecondsPerFrame = 0.1;

    public static IEnumerable<string> Measure()
    {
        yield return Compare("crater 3, everybody keeps up", crater: 3, workshops: 40, lodge: 45, gate: 45);
        yield return Compare("crater 8, everybody keeps up", crater: 8, workshops: 60, lodge: 120, gate: 120);
        yield return Compare("crater 8, the gate is tight", crater: 8, workshops: 60, lodge: 120, gate: 45);
        yield return Compare("crater 8, the porters are tight", crater: 8, workshops: 60, lodge: 100, gate: 120);
    }

    private static string Compare(string name, int crater, int workshops, int lodge, int gate)
    {
        using var town = new Town(new ManualTimeSource(), isNew: true);
        town.MoveIn(crater, type => type switch
        {
            InvestmentType.Collector => lodge,
            InvestmentType.Seller => gate,
            _ => workshops,
        });
        // Until everybody is on the road.
        Run(town, 300);
        var before = GetPoints();
        Run(town, Hour);
        var watched = GetPoints() - before;
        var away = IdleManager.instance.AccelerateProductionByTime(
            TimeManager.instance.GetServerTime(), Hour, letBonusExpire: false, applyTimeWarp: false, applyOfflinePenalty: false)!["Points"];
        return FormattableString.Invariant($"| {name} | {away / watched:0.00} |");
    }

    private static void Run(Town town, double seconds)
    {
        for (var passed = 0.0; passed < seconds; passed += SecondsPerFrame)
            town.RunFrame(SecondsPerFrame);
    }

    private static double GetPoints() => ResourceManager.instance.GetResourceAmount("Points");
}
