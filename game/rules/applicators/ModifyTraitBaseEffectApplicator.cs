using Moonforge.Core;

namespace Moonforge.Rules;

/// <summary>Moves the base of several traits.</summary>
public class ModifyTraitBaseEffectApplicator(
    IEffect? effect, string id, int applicationCount, List<string>? traitNames, double delta)
    : BaseEffectApplicator(effect, id, applicationCount)
{
    protected override void ApplyInternal() =>
        ForEachTrait(traitNames, traitName => TraitManager.instance.ModifyTraitBase(traitName, delta));

    /// <summary>While the game restarts, the traits are built anew without the change.</summary>
    protected override void RemoveInternal()
    {
        if (!GameManager.IsReady())
            return;
        foreach (var traitName in traitNames ?? [])
            TraitManager.instance.ModifyTraitBase(traitName, -delta);
    }
}
