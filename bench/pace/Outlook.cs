using Moonforge.Production;

namespace Moonforge.Bench;

/// <summary>What the town earns in a second as a player sees it: as much as its tightest spot lets through.</summary>
internal sealed class Outlook(double secondsPerTap)
{
    private static InvestmentManager Investments => InvestmentManager.instance;

    public double Income => GetIncome(null, 0);

    /// <summary>What some more levels of a building would add, or a greater load.</summary>
    public double GetGain(string name, int levels, double factor = 1) => Math.Max(0, GetIncome(name, levels, factor) - Income);

    private double GetIncome(string? grown, int levels, double factor = 1)
    {
        var manual = Investments.enabledInvestmentNames.Count(name => GetLevel(name) > 0 && !Investments.IsAutomationUnlocked(name));
        var (made, carried, sold, stops) = (0.0, 0.0, 0.0, 0);
        foreach (var name in Investments.enabledInvestmentNames)
        {
            var level = GetLevel(name) + (name == grown ? levels : 0);
            var type = Investments.GetInvestmentConfig(name)!.type;
            if (type == InvestmentType.Generator && level > 0)
                stops++;
            if (level < 1)
                continue;
            var load = GetLoad(name, level) * (name == grown ? factor : 1);
            var way = Investments.GetDroneMoveTime(name);
            var wait = Investments.IsAutomationUnlocked(name) ? 0 : secondsPerTap * manual;
            switch (type)
            {
                case InvestmentType.Generator:
                    made += load / Math.Max(GetWork(name) + way, wait);
                    break;
                case InvestmentType.Collector:
                    carried = load / Math.Max(2 * GetWork(name) + 2 * way * Math.Max(1, stops), wait);
                    break;
                case InvestmentType.Seller:
                    sold = load / Math.Max(GetWork(name) + way, wait);
                    break;
            }
        }
        return made > 0 && carried > 0 && sold > 0 ? Narrow(made, carried, sold) : 0;
    }

    /// <summary>The least of them, nearly: where two are alike, each is worth a bit more of it.</summary>
    private static double Narrow(params double[] rates) => rates.Min() * Math.Pow(rates.Sum(rate => Math.Pow(rates.Min() / rate, 4)), -0.25);

    private static int GetLevel(string name) => Investments.GetInvestmentLevel(name);

    /// <summary>Levels and ranks make loads greater, but not the work longer.</summary>
    private static double GetLoad(string name, int level)
    {
        var now = Math.Max(1, GetLevel(name));
        return Investments.GetInvestmentCurrentCapacity(name) * GetFactor(name, level) / GetFactor(name, now);
    }

    private static double GetFactor(string name, int level)
    {
        var investment = Investments.GetInvestmentConfig(name)!;
        return investment.GetRankConfigs()!.Take(investment.GetRankForLevel(level)).Aggregate((double)level, (product, rank) => product * rank.capacityMultiplier);
    }

    private static double GetWork(string name)
    {
        var investment = Investments.GetInvestmentConfig(name)!;
        return GetLevel(name) > 0 ? Investments.GetInvestmentProductionTime(name) : investment.GetCapacity() / investment.GetSpeed();
    }
}
