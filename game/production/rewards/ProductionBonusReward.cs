using System.Diagnostics.CodeAnalysis;
using Halvix;
using Moonforge.Content;
using Moonforge.Economy;
using Moonforge.Engine.Assets;
using Moonforge.Prestige;

namespace Moonforge.Production;

/// <summary>Lets the town make more from the next crater or cycle on.</summary>
public class ProductionBonusReward : BaseReward, ICombinableReward
{
    public float amount = float.MinValue;

    public override void Apply(int applicationCount, bool displayMessage, SceneObject? dooberOriginTransform, int modifierIndex)
    {
        if (!IsSet(amount != float.MinValue, nameof(amount)))
            return;
        PrestigeManager.instance.UpdateProductionBonus(amount * applicationCount);
        base.Apply(applicationCount, displayMessage, dooberOriginTransform, modifierIndex);
    }

    public override Sprite? GetIcon() => SpriteManager.instance.LoadSprite(SpriteManager.instance.GetSpriteName("ProductionBonus_icon"));

    public override string LocalizeName() => LocalizationManager.instance.GetText("ProductionBonus");

    public override string LocalizeType() => LocalizationManager.instance.GetPrefixedText("RewardType_", GetType().Name);

    public override string LocalizeInfo() => LocalizationManager.instance.GetPrefixedText("RewardInfo_", GetType().Name);

    /// <summary>As players see it in the workshops of their crater.</summary>
    public override string LocalizeAmount(int applicationCount) =>
        StringUtil.FormatFloat(amount * applicationCount * (PrestigeManager.instance.activeLevelConfig?.districtProductionMultiplier ?? 1)) + "x";

    public override Dictionary<string, string> GetLocalizationReplacements(int applicationCount) =>
        new() { ["amount"] = LocalizeAmount(applicationCount) };

    /// <summary>Larger ones come first.</summary>
    public override int CompareTo(object? obj) => obj is ProductionBonusReward other ? other.amount.CompareTo(amount) : 0;

    public string GetCombinableKey() => GetType().Name;

    public bool TryCombine(IReward reward, [NotNullWhen(true)] out IReward? combinedReward)
    {
        combinedReward = reward is ProductionBonusReward other ? new ProductionBonusReward { amount = amount + other.amount } : null;
        return combinedReward != null;
    }
}
