namespace Moonforge.Rules;

public class AbilityCooldownTrait(string name, double baseValue, string abilityName) : Trait(name, baseValue)
{
    public string abilityName { get; } = abilityName;
}
