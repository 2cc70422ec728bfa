using Moonforge.Core;
using Moonforge.Rules;

namespace Moonforge.Economy;

/// <summary>What was earned, bought and spent.</summary>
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

    private void Count(string resourceName, string suffix, double delta) => StatisticManager.instance.ModifyStatistic(
        StatisticName.GetResourceName(resourceName, suffix), delta, GetGameModeForUser(resourceName, GameMode.None));

    private double GetCareer(string resourceName, string suffix) => StatisticManager.instance.GetStatisticCareerValue(
        StatisticName.GetResourceName(resourceName, suffix), GetGameModeForUser(resourceName, GameMode.None));
}
