using Moonforge.Rules;

namespace Moonforge.Production;

/// <summary>A timed boost that ran out while the player was away.</summary>
public class AbilityExpiredOfflineAction(string abilityName) : IOfflineAction
{
    public void ApplyBonus()
    {
        var abilities = AbilityManager.instance;
        var stacksEffects = abilities.GetAbilityStackType(abilityName) == AbilityStackType.Effects;
        abilities.ApplyAbility(abilityName, stacksEffects ? abilities.GetEffectsStackCount(abilityName) : 1);
    }

    public void RemoveBonus() => AbilityManager.instance.RemoveAbility(abilityName);
}
