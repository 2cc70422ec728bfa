using Halvix;
using Moonforge.Core;
using Moonforge.Production;
using Moonforge.Rules;
using Moonforge.Session;

namespace Moonforge.Economy;

/// <summary>What was earned, bought and spent, and the resources that come by themselves.</summary>
public sealed partial class ResourceManager
{
    public void ModifyResourceEarned(string resourceName, double delta) =>
        Count(resourceName, StatisticName.RESOURCE_EARNED_SUFFIX, delta);

    public void ModifyResourceBought(string resourceName, double delta) =>
        Count(resourceName, StatisticName.RESOURCE_BOUGHT_SUFFIX, delta);

    public void ModifyResourceSpent(string resourceName, double delta) =>
        Count(resourceName, StatisticName.RESOURCE_SPENT_SUFFIX, delta);

    public double GetResourceCareerEarned(string resourceName) => GetCareer(resourceName, StatisticName.RESOURCE_EARNED_SUFFIX);

    public double GetResourceCareerBought(string resourceName) => GetCareer(resourceName, StatisticName.RESOURCE_BOUGHT_SUFFIX);

    public double GetResourceCareerSpent(string resourceName) => GetCareer(resourceName, StatisticName.RESOURCE_SPENT_SUFFIX);

    public ResourceGeneratorConfig? GetResourceGeneratorConfig(string resourceName) => GetResourceConfig(resourceName)?.generator;

    public ResourceGeneratorModel? GetResourceGenerator(string resourceName, bool createIfEmpty = false)
    {
        if (UserManager.instance.GetUser() is not { } user)
            return null;
        user.resourceGenerators ??= [];
        var generator = user.resourceGenerators.GetValueOrDefault(resourceName);
        if (generator == null && createIfEmpty)
            user.resourceGenerators[resourceName] = generator = new ResourceGeneratorModel();
        return generator;
    }

    public float GetResourceGeneratorTime(string resourceName) => GetResourceGenerator(resourceName)?.generatorTime ?? 0;

    public int GetResourceGeneratorBonus(string resourceName) =>
        GetWholeTraitValue(TraitUtil.GetResourceGeneratorBonusTraitName(resourceName));

    /// <summary>Seconds between two payouts.</summary>
    public int GetResourceGeneratorInterval(string resourceName) =>
        GetWholeTraitValue(TraitUtil.GetResourceGeneratorIntervalTraitName(resourceName));

    private static int GetWholeTraitValue(string traitName) => ConvertUtil.ToInt32(TraitManager.instance.GetTraitValue(traitName));

    private void Count(string resourceName, string suffix, double delta) => StatisticManager.instance.ModifyStatistic(
        StatisticName.GetResourceName(resourceName, suffix), delta, GetGameModeForUser(resourceName, GameMode.None));

    private double GetCareer(string resourceName, string suffix) => StatisticManager.instance.GetStatisticCareerValue(
        StatisticName.GetResourceName(resourceName, suffix), GetGameModeForUser(resourceName, GameMode.None));
}
