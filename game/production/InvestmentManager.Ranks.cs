using Moonforge.Rules;

namespace Moonforge.Production;

/// <summary>Ranks and prices.</summary>
public sealed partial class InvestmentManager
{
    public int GetInvestmentCurrentRank(string? investmentName) =>
        GetInvestmentConfig(investmentName)?.GetRankForLevel(GetInvestmentLevel(investmentName)) ?? 0;

    public int GetMaxInvestmentLevel(string? investmentName) =>
        GetInvestmentConfig(investmentName)?.templateConfig?.GetMaxLevel() ?? 0;

    /// <summary>0 when there is no further rank.</summary>
    public int GetLevelsRequiredForNextRank(string? investmentName)
    {
        if (GetInvestmentConfig(investmentName) is not { } investment)
            return 0;
        var rank = GetInvestmentCurrentRank(investmentName);
        return rank >= investment.GetMaxRank()
            ? 0
            : Math.Min(GetMaxInvestmentLevel(investmentName), investment.GetRequiredLevelsForRank(rank + 1)) - GetInvestmentLevel(investmentName);
    }

    public double GetCurrentRankMultipliaer(string? investmentName) =>
        GetInvestmentConfig(investmentName)?.GetRankConfig(GetInvestmentCurrentRank(investmentName))?.capacityMultiplier ?? 0;

    public bool HasFreeFirstPurchase(string? investmentName) => GetInvestmentConfig(investmentName)?.IsFirstLevelFree() == true;

    /// <summary>The price of the next levels together. A free first level makes all that are bought with it free.</summary>
    public double GetInvestmentPurchaseCost(string? investmentName, int levelsToPurchase)
    {
        var level = GetInvestmentLevel(investmentName);
        if (string.IsNullOrEmpty(investmentName) || (level < 1 && HasFreeFirstPurchase(investmentName)))
            return 0;
        var levels = Math.Min(levelsToPurchase, GetMaxInvestmentLevel(investmentName) - level);
        return TraitUtil.GetInvestmentCostTrait(investmentName)?.GetPurchaseCost(levels) ?? 0;
    }

    /// <summary>As many levels as the player can pay, but none beyond the next rank.</summary>
    public int GetMaxPurchasableInvestmentLevels(string? investmentName)
    {
        if (string.IsNullOrEmpty(investmentName))
            return 0;
        var affordable = TraitUtil.GetInvestmentCostTrait(investmentName)?.GetMaxPurchasableLevels() ?? 0;
        var untilNextRank = GetLevelsRequiredForNextRank(investmentName);
        var levels = untilNextRank > 0 ? Math.Min(untilNextRank, affordable) : affordable;
        return Math.Min(levels, GetMaxInvestmentLevel(investmentName) - GetInvestmentLevel(investmentName));
    }
}
