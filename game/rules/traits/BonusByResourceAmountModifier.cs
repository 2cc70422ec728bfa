using Halvix;
using Moonforge.Economy;

namespace Moonforge.Rules;

/// <summary>Grows with the amount of a resource that the player holds.</summary>
public class BonusByResourceAmountModifier(string? id, string resourceName, float perResourceBonus) : TraitModifier(id, 0)
{
    private double m_lastResourceAmount;

    public static float GetBonusBoost(string resourceName, float perResourceBonus) =>
        ConvertUtil.ToSingle(ResourceManager.instance.GetResourceAmount(resourceName)) * perResourceBonus;

    protected override void CalculateModValue()
    {
        var amount = ResourceManager.instance.GetResourceAmount(resourceName);
        if (amount == m_lastResourceAmount)
            return;
        m_modValue = GetBonusBoost(resourceName, perResourceBonus);
        m_lastResourceAmount = amount;
    }
}
