using Halvix;
using Moonforge.Rules;

namespace Moonforge.Production;

/// <summary>How fast the buildings and their carriers are.</summary>
public sealed partial class InvestmentManager
{
    public double GetInvestmentBaseCapacity(string? investmentName) => GetInvestmentConfig(investmentName)?.GetCapacity() ?? 0;

    /// <summary>One load, in whole units.</summary>
    public double GetInvestmentCurrentCapacity(string? investmentName)
    {
        if (string.IsNullOrEmpty(investmentName))
            return 0;
        return IsInvestmentActive(investmentName)
            ? Math.Floor(TraitUtil.GetInvestmentCapacityTrait(investmentName)?.traitValue ?? 0)
            : GetInvestmentBaseCapacity(investmentName);
    }

    /// <summary>What a second of work yields.</summary>
    public double GetInvestmentCurrentProductionSpeed(string? investmentName) =>
        string.IsNullOrEmpty(investmentName) ? 0 : TraitUtil.GetInvestmentSpeedTrait(investmentName)?.traitValue ?? 0;

    /// <summary>Seconds that a load takes; 0 when nothing is made.</summary>
    public double GetInvestmentCurrentTime(string? investmentName)
    {
        var (capacity, speed) = (GetInvestmentCurrentCapacity(investmentName), GetInvestmentCurrentProductionSpeed(investmentName));
        return capacity > 0 && speed > 0 ? capacity / speed : 0;
    }

    public double GetInvestmentProductionTime(string? investmentName) => GetInvestmentCurrentTime(investmentName);

    public double GetInvestmentTimeLeft(string? investmentName) =>
        GetInvestmentCurrentTime(investmentName) - GetInvestmentProgress(investmentName);

    public int GetInvestmentDroneCount(string? investmentName) => string.IsNullOrEmpty(investmentName)
        ? 0
        : ConvertUtil.ToInt32(TraitUtil.GetInvestmentDroneCountTrait(investmentName)?.traitValue ?? 0);

    /// <summary>Seconds that a carrier of the building needs from one place to the next.</summary>
    public float GetDroneMoveTime(string? investmentName) => string.IsNullOrEmpty(investmentName)
        ? 0
        : ConvertUtil.ToSingle(TraitUtil.GetInvestmentDroneMoveTimeTrait(investmentName)?.traitValue ?? 0);

    public float GetDroneBaseMoveTime(InvestmentType type) => GetInvestmentTypeConfig(type)?.droneMoveTime ?? 0;

    public float GetMinimunDroneMoveTime(InvestmentType type) => GetInvestmentTypeConfig(type)?.minDroneMoveTime ?? 0;

    public float GetDroneMoveTimeForLevel(string? investmentName, int level) => 0;
}
