using Moonforge.Rules;

namespace Moonforge.Prestige;

/// <summary>Each crater lets the workshops yield more than the one before.</summary>
public sealed partial class PrestigeManager
{
    private readonly List<IEffectApplicator> activeEffectApplicators = [];

    /// <summary>What the level makes of speed and load, its finished cycles included.</summary>
    public float GetTotalProductionMultiplier() => GetProductionMultiplier(activeLevelConfig, GetProductionBonus());

    /// <summary>The same for any level, with a bonus of its cycles.</summary>
    public static float GetProductionMultiplier(PrestigeLevelConfig? level, float cyclesBonus = 0) =>
        level is { productionBonus: > 0, districtProductionMultiplier: > 0 }
            ? (level.productionBonus + cyclesBonus) * level.districtProductionMultiplier
            : 1;

    public float GetProductionBonus() => GetPrestigeModel()?.productionBonus ?? 0;

    /// <summary>The bonus from the next cycle on.</summary>
    public float GetNextProductionBonus() =>
        GetPrestigeModel() is { } model ? model.productionBonus + model.productionBonusPending : 0;

    public void UpdateProductionBonus(float delta) => GetPrestigeModel()?.UpdateProductionBonus(delta);

    private void ApplyActiveEffects()
    {
        if (activeLevelConfig is not { productionBonus: > 0 } level)
            return;
        foreach (var name in level.GetInvestmentConfigsByName().Keys)
        {
            ApplyMultiplier(TraitUtil.GetInvestmentSpeedTraitName(name));
            ApplyMultiplier(TraitUtil.GetInvestmentCapacityTraitName(name));
        }
    }

    private void ApplyMultiplier(string traitName)
    {
        var effect = new MultiplyTraitEffect { trait = traitName, multiple = GetTotalProductionMultiplier() };
        if (EffectManager.instance.ApplyEffect(effect, "Prestige_" + traitName, 1, overwriteExistingEffect: false) is { } applicator)
            activeEffectApplicators.Add(applicator);
    }

    private void RemoveActiveEffects()
    {
        EffectManager.instance.RemoveEffects(activeEffectApplicators);
        activeEffectApplicators.Clear();
    }
}
