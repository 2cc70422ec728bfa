namespace Moonforge.Rules;

public class AbilityDurationTrait(string name, double baseValue, string abilityName) : Trait(name, baseValue)
{
    public string abilityName { get; } = abilityName;
}
