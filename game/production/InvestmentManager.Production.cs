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

    /// <summary>The move time before ranks: from the type's curve, else from its points, else the same for all levels.</summary>
    public float GetDroneMoveTimeForLevel(string? investmentName, int level)
    {
        if (GetInvestmentConfig(investmentName) is not { } investment || GetInvestmentTypeConfig(investment.type) is not { } type)
            return 0;
        var time = level > 1 ? GetDroneMoveTimeFromCurve(investment, type, level) : 0;
        if (time <= 0)
            time = type.GetDroneMoveTimeFromInterpolation(level);
        return time > 0 ? time : type.droneMoveTime;
    }

    private float GetDroneMoveTimeFromCurve(InvestmentConfig investment, InvestmentTypeConfig type, int level)
    {
        var position = type.GetDroneMoveTimeNormalizedCurveValueForLevel(level, 1, GetMaxInvestmentLevel(investment.name));
        if (position < 0)
            return 0;
        var time = type.minDroneMoveTime + position * (type.droneMoveTime - type.minDroneMoveTime);
        if (time >= type.minDroneMoveTime)
            return time;
        Log.Warning(
            FormattableString.Invariant(
                $"Setting drone move time to min value; drone move time for investment {investment.name} level {level} resulted on moveTime ( {time} ) less than minMoveTime ( {type.minDroneMoveTime} ) "),
            this);
        return type.minDroneMoveTime;
    }
}
