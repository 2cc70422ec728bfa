using Moonforge.Production;
using Moonforge.Session;

namespace Moonforge.Rules;

/// <summary>The names of traits, and the traits behind them.</summary>
public static class TraitUtil
{
    /// <summary>Kept, since the board asks for most of them in every frame.</summary>
    private static readonly Dictionary<(string prefix, string subject), string> s_names = [];

    public static string GetInvestmentSpeedTraitName(string investmentName) => GetName("InvestmentSpeed_", investmentName);

    public static string GetInvestmentCapacityTraitName(string investmentName) => GetName("InvestmentCapacity_", investmentName);

    public static string GetInvestmentCostTraitName(string investmentName) => GetName("InvestmentCost_", investmentName);

    public static string GetInvestmentDroneCountTraitName(string investmentName) => GetName("InvestmentDroneCount_", investmentName);

    public static string GetInvestmentDroneMoveTimeTraitName(string investmentName) => GetName("InvestmentDroneMoveTime_", investmentName);

    public static string GetResourceGeneratorBonusTraitName(string resourceName) => GetName("ResourceGeneratorBonus_", resourceName);

    public static string GetResourceGeneratorIntervalTraitName(string resourceName) => GetName("ResourceGeneratorInterval_", resourceName);

    public static string GetAbilityCooldownTraitName(string abilityName) => GetName("AbilityCooldown_", abilityName);

    public static string GetAbilityDurationTraitName(string abilityName) => GetName("AbilityDuration_", abilityName);

    public static InvestmentSpeedTrait? GetInvestmentSpeedTrait(string investmentName) =>
        Find<InvestmentSpeedTrait>(GetInvestmentSpeedTraitName(investmentName));

    public static InvestmentCapacityTrait? GetInvestmentCapacityTrait(string investmentName) =>
        Find<InvestmentCapacityTrait>(GetInvestmentCapacityTraitName(investmentName));

    public static InvestmentCostTrait? GetInvestmentCostTrait(string investmentName) =>
        Find<InvestmentCostTrait>(GetInvestmentCostTraitName(investmentName));

    public static InvestmentDroneCountTrait? GetInvestmentDroneCountTrait(string investmentName) =>
        Find<InvestmentDroneCountTrait>(GetInvestmentDroneCountTraitName(investmentName));

    public static InvestmentDroneMoveTimeTrait? GetInvestmentDroneMoveTimeTrait(string investmentName) =>
        Find<InvestmentDroneMoveTimeTrait>(GetInvestmentDroneMoveTimeTraitName(investmentName));

    public static ResourceGeneratorBonusTrait? GetResourceGeneratorBonusTrait(string resourceName) =>
        Find<ResourceGeneratorBonusTrait>(GetResourceGeneratorBonusTraitName(resourceName));

    public static ResourceGeneratorIntervalTrait? GetResourceGeneratorIntervalTrait(string resourceName) =>
        Find<ResourceGeneratorIntervalTrait>(GetResourceGeneratorIntervalTraitName(resourceName));

    public static AbilityCooldownTrait? GetAbilityCooldownTrait(string abilityName) =>
        Find<AbilityCooldownTrait>(GetAbilityCooldownTraitName(abilityName));

    public static AbilityDurationTrait? GetAbilityDurationTrait(string abilityName) =>
        Find<AbilityDurationTrait>(GetAbilityDurationTraitName(abilityName));

    /// <summary>The whole multiplier that crafted upgrades give a trait.</summary>
    public static int GetCraftingMultiplier(string traitName) => UserManager.instance.GetCounter(GetCraftingMultiplierKey(traitName));

    public static void SetCraftingMultiplier(string traitName, int amount) =>
        UserManager.instance.SetCounter(GetCraftingMultiplierKey(traitName), amount);

    private static string GetCraftingMultiplierKey(string traitName) => GetName("CraftingTraitMultiplier_", traitName);

    private static string GetName(string prefix, string subject)
    {
        if (!s_names.TryGetValue((prefix, subject), out var name))
            s_names[(prefix, subject)] = name = prefix + subject;
        return name;
    }

    private static T? Find<T>(string traitName)
        where T : Trait =>
        TraitManager.instance.GetTrait<T>(traitName);
}
