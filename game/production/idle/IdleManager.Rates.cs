namespace Moonforge.Production;

/// <summary>What buildings yield in a second, the carriers' way included.</summary>
public sealed partial class IdleManager
{
    /// <summary>What a building yields, or would yield if it ran by itself.</summary>
    public double CalculateInvestmentStoragePerSecond(string? investmentName) =>
        InvestmentManager.instance.GetInvestmentConfig(investmentName) is { } investment
            ? CalculateInvestmentStoragePerSecond(investmentName, 1, GetInvestmentDroneMoveTimeMultiplier(investment.type), calculateAsAutomated: true)
            : 0;

    public double CalculateInvestmentStoragePerSecond(
        string? investmentName, int segmentsTraveled, int moveSpeedMultiplier, bool calculateAsAutomated)
    {
        var investments = InvestmentManager.instance;
        if (!investments.IsInvestmentUnlocked(investmentName)
            || !(calculateAsAutomated || investments.IsAutomationUnlocked(investmentName)))
        {
            return 0;
        }
        var droneCount = investments.GetInvestmentDroneCount(investmentName);
        var moveTime = investments.GetDroneMoveTime(investmentName) * segmentsTraveled * moveSpeedMultiplier;
        var time = investments.GetInvestmentProductionTime(investmentName) + moveTime;
        return droneCount >= 1 && time > 0 ? investments.GetInvestmentCurrentCapacity(investmentName) * droneCount / time : 0;
    }

    /// <summary>Only the collector goes out and back again.</summary>
    private int GetInvestmentDroneMoveTimeMultiplier(InvestmentType investmentType)
    {
        switch (investmentType)
        {
            case InvestmentType.Generator:
            case InvestmentType.Seller:
                return 1;
            case InvestmentType.Collector:
                return 2;
            default:
                Log.Warning($"Cannot get drone move time multiplier; {investmentType} is not supported", this);
                return 0;
        }
    }

    /// <summary>As if the collector made a trip of its own to every generator, from the last one where it had something to do.</summary>
    private double CalculateCollectorStorageRate(string collectorName)
    {
        var investments = InvestmentManager.instance;
        var (rate, segments) = (0.0, 1);
        foreach (var generator in investments.GetActiveGeneratorConfigsByBoardPosition() ?? [])
        {
            if (!investments.IsAutomationUnlocked(generator.name) && investments.GetInvestmentStorage(generator.name) <= 0)
            {
                segments++;
                continue;
            }
            rate += CalculateInvestmentStoragePerSecond(
                collectorName, segments, GetInvestmentDroneMoveTimeMultiplier(InvestmentType.Collector), calculateAsAutomated: false);
            segments = 1;
        }
        return rate;
    }
}
