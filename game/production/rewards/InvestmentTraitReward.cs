using Halvix;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Assets;
using Moonforge.Rules;

namespace Moonforge.Production;

/// <summary>Makes a building better for good. The multipliers of all such upgrades add up.</summary>
public abstract class InvestmentTraitReward : BaseReward, ICraftItem
{
    [NameOf<InvestmentConfig>]
    public string? investmentName;

    public int multiplier;

    /// <summary>The traits that are multiplied.</summary>
    public abstract List<string> GetTraitName();

    public abstract double GetCurrentTraitValue();

    public override void Apply(int applicationCount, bool displayMessage, SceneObject? dooberOriginTransform, int modifierIndex)
    {
        if (!IsSet(!string.IsNullOrEmpty(investmentName) && multiplier >= 1, nameof(multiplier)))
            return;
        foreach (var traitName in GetTraitName())
        {
            TraitUtil.SetCraftingMultiplier(traitName, TraitUtil.GetCraftingMultiplier(traitName) + applicationCount * multiplier);
            TraitManager.instance.GetTrait<BaseInvestmentTrait>(traitName)?.OnRecipeCrart(investmentName!);
        }
        base.Apply(applicationCount, displayMessage, dooberOriginTransform, modifierIndex);
    }

    public override Sprite? GetIcon() =>
        SpriteManager.instance.LoadPrefixedSpriteForCurrentGameMode("TraitIcon_", GetLocalizationKey());

    public override string LocalizeName() =>
        LocalizationManager.instance.GetPrefixedText("TraitName_", GetLocalizationKey(), GetLocalizationReplacements(1));

    /// <summary>What the building is multiplied by then.</summary>
    public override string LocalizeAmount(int applicationCount) =>
        "x" + StringUtil.FormatInt(TraitUtil.GetCraftingMultiplier(GetTraitName()[^1]) + applicationCount * multiplier);

    public override Dictionary<string, string> GetLocalizationReplacements(int applicationCount) => new()
    {
        ["investment"] = InvestmentManager.instance.GetLocalizedName(investmentName),
        ["multiplier"] = LocalizeAmount(applicationCount),
        ["icon"] = LocalizationManager.instance.GetPrefixedText("TraitIcon_", GetLocalizationKey()),
    };

    public override string Summarize() => $"x{multiplier} {investmentName}";
}
