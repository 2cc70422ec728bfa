using Moonforge.Economy;
using Moonforge.Engine.Assets;
using Moonforge.Hud;
using Moonforge.Rules;
using Moonforge.Views;

namespace Moonforge.Collections;

/// <summary>Something that goes into a recipe or comes out, and how much of it.</summary>
public sealed class CraftItemCell : BaseCell<ICraftItem>
{
    public IconAndAmountBehaviour? iconAndAmount;
    public int craftAmountMultiplier = 1;

    public override void Populate(ICraftItem data)
    {
        base.Populate(data);
        iconAndAmount?.iconSprite = data.GetIcon();
        Refresh();
    }

    public override void Refresh() => iconAndAmount?.labelText = data?.LocalizeAmount(craftAmountMultiplier) ?? "";

    public void SetCraftAmount(int craftAmount) => craftAmountMultiplier = craftAmount;

    /// <summary>A reward of any kind.</summary>
    public sealed class RewardCraftItemCellData(IReward reward) : ICraftItem
    {
        public Sprite? GetIcon() => reward.GetIcon();

        public string LocalizeAmount(int multiplier) => reward.LocalizeAmount(multiplier);

        public string? GetId() => null;
    }

    /// <summary>One effect of a recipe's boost: what it does after so many more crafts, and with 0 what it does now.</summary>
    public sealed class AbilityCraftItemCellData(CraftingRecipeConfig recipeConfig, AbilityReward reward, int abilityEffectIndex) : ICraftItem
    {
        public Sprite? GetIcon() => reward.GetIcon();

        public string LocalizeAmount(int multiplier)
        {
            var effect = recipeConfig.GetAbilityEffectsForUIDisplay(multiplier)?.ElementAtOrDefault(abilityEffectIndex);
            return (reward.showTotalAbilityEffectAmount && effect is BaseTraitEffect traitEffect
                ? traitEffect.GetFormattedTraitValueAfterApplyingEffect(1)
                : effect?.GetFormattedValue(1)) ?? "";
        }

        public string? GetId() => null;
    }
}
