using Moonforge.Economy;
using Moonforge.Rules;

namespace Moonforge.Production;

/// <summary>How much of a resource comes with each payout.</summary>
public class ResourceGeneratorBonusTrait(string name, double baseValue, string resourceName) : Trait(name, baseValue)
{
    public string resourceName { get; } = resourceName;

    /// <summary>What a time would bring; nothing changes.</summary>
    public double CalculateResourceGeneratorBonus(float deltaTime)
    {
        var interval = ResourceManager.instance.GetResourceGeneratorInterval(resourceName);
        return deltaTime > 0 && interval >= 1 && ResourceManager.instance.GetResourceGenerator(resourceName) is { } generator
            ? traitValue * Math.Floor((generator.generatorTime + deltaTime) / interval)
            : 0;
    }

    /// <summary>Moves the generator on and grants every whole interval that has passed; gives the amount granted.</summary>
    public double ApplyResourceGeneratorBonus(float deltaTime, bool isIdle)
    {
        var resources = ResourceManager.instance;
        var interval = resources.GetResourceGeneratorInterval(resourceName);
        if (deltaTime <= 0 || interval < 1 || resources.GetResourceGenerator(resourceName, isIdle) is not { } generator)
            return 0;
        generator.generatorTime += deltaTime;
        var payouts = Math.Floor(generator.generatorTime / interval);
        if (payouts < 1)
            return 0;
        var amount = traitValue * payouts;
        resources.ModifyResourceAmount(resourceName, amount);
        generator.generatorTime -= (float)(payouts * interval);
        return amount;
    }
}
