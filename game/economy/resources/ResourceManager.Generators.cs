using Halvix;
using Moonforge.Production;
using Moonforge.Rules;
using Moonforge.Session;

namespace Moonforge.Economy;

/// <summary>The resources that come by themselves: how much, how often, and how far the next payout is.</summary>
public sealed partial class ResourceManager
{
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
}
