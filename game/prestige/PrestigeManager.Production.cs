namespace Moonforge.Prestige;

/// <summary>Each crater lets the workshops yield more than the one before.</summary>
public sealed partial class PrestigeManager
{
    public double GetTotalProductionMultiplier() => 1;

    public float GetProductionBonus() => GetPrestigeModel()?.productionBonus ?? 0;

    /// <summary>The bonus from the next cycle on.</summary>
    public float GetNextProductionBonus() =>
        GetPrestigeModel() is { } model ? model.productionBonus + model.productionBonusPending : 0;

    public void UpdateProductionBonus(float delta) => GetPrestigeModel()?.UpdateProductionBonus(delta);
}
