/*
 * Shows one recipe and decides whether its button can be used. Refresh works out three values, the
 * state, the amount and the count, and redraws when one of them differs from what was last shown.
 * The amount is found first, as the state depends on it and on whether its cost can be paid.
 * OnCraftClick then works with the same state and amount.
 */
using Halvix;
using Moonforge.Content;
using Moonforge.Economy;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Engine.UI;
using Moonforge.Hud;
using Moonforge.Prestige;
using Moonforge.Production;
using Moonforge.Rules;
using Moonforge.Views;

namespace Moonforge.Collections;

/// <summary>A recipe: what so many crafts take, what they bring, and the button that makes them.</summary>
public sealed partial class CraftingRecipeCell : BaseCell<CraftingRecipeConfig>
{
    /// <summary>Celebrates what holds for good.</summary>
    public SceneObject? feast;

    public Label? nameText;
    public Image? nameIcon;

    /// <summary>What goes in; for boosts, what they do already.</summary>
    public CraftItemCellLayout? costCraftItemCellLayout;

    public Image? arrowIcon;
    public CraftItemCellLayout? rewardCraftItemCellLayout;

    /// <summary>On the button: how many are made, or the price.</summary>
    public IconAndAmountBehaviour? craftamountAndIcon;

    /// <summary>Behind the icon of the price.</summary>
    public SceneObject? disc;

    public Button? craftButton;
    public Label? currentCountLabel;

    /// <summary>
    /// These three stand for what was last drawn; anything new that the drawing depends on has to
    /// join the comparison in Refresh.
    /// </summary>
    private CraftingRecipeState m_state;
    private int m_craftAmount;
    private int m_count;

    public enum CraftingRecipeState
    {
        None,
        Craftable,
        PrereqsNotMet,
        CannotCoverCost,
        Maxed,
    }

    private static CraftingManager crafting => CraftingManager.instance;

    private static LocalizationManager texts => LocalizationManager.instance;

    public override void Populate(CraftingRecipeConfig data)
    {
        base.Populate(data);
        // A recipe whose first reward is for a named investment takes that investment's
        // description as its title instead of its own name.
        SetText(nameText, data.GetRewards(0)?.FirstOrDefault() is InvestmentProductionTraitReward { investmentName: { } building }
            ? PrestigeManager.instance.DescribeInvestment(building)
            : data.LocalizeName());
        var icon = data.GetIcon();
        SetSprite(nameIcon, icon);
        SetActive(nameIcon, icon != null);
        // RefreshState gives no None, so the comparison in Refresh must fail and the cell is drawn
        // even if the new recipe has the same amount and count.
        m_state = CraftingRecipeState.None;
        Refresh();
    }

    /// <summary>Is asked for often, and draws only what has changed.</summary>
    public override void Refresh()
    {
        if (data == null)
            return;
        // The count is needed too: after a craft from 3 to 4 the state and amount may stay the
        // same while the next price and the counter text change.
        var shown = (m_state, m_craftAmount, m_count);
        m_count = crafting.GetCraftingRecipeCounter(data.name);
        RefreshState(data);
        if (shown == (m_state, m_craftAmount, m_count))
            return;
        SetActive(m_state != CraftingRecipeState.PrereqsNotMet);
        RefreshCostAndRewardCells(data);
        RefreshButtonContainer(data);
        currentCountLabel?.Object.SetActive(data.HasLimit());
        SetText(currentCountLabel, texts.GetText(
            "RecipeCountAndLimit", new Dictionary<string, string> { ["count"] = $"{m_count}", ["limit"] = $"{data.maxTiers}" }));
    }

    private void RefreshState(CraftingRecipeConfig recipe)
    {
        m_craftAmount = recipe.CheckPrerequisites() ? GetCraftAmount(recipe) : 0;
        // The order decides: a recipe that isn't open has amount 0 as well and would otherwise
        // pass for Maxed.
        m_state = !recipe.CheckPrerequisites() ? CraftingRecipeState.PrereqsNotMet
            : m_craftAmount < 1 ? CraftingRecipeState.Maxed
            : CostHelper.CheckCosts(recipe.GetCosts(m_craftAmount)) ? CraftingRecipeState.Craftable
            : CraftingRecipeState.CannotCoverCost;
    }

    /// <summary>The chosen amount, or as much of it as there are tiers; 0 when the player can't use so much of the reward.</summary>
    private static int GetCraftAmount(CraftingRecipeConfig recipe)
    {
        // A player who can pay for none still gets 1, so that the price of one is shown with
        // CannotCoverCost; 0 would read as Maxed.
        var amount = crafting.craftAmount == CraftingManager.CRAFT_MAX ? Math.Max(1, recipe.GetPurchaseableCount()) : crafting.craftAmount;
        return RewardHelper.WithinRewardLimits(recipe.GetRewards(0), amount) ? Math.Min(amount, recipe.GetTiersLeft()) : 0;
    }

    private void RefreshCostAndRewardCells(CraftingRecipeConfig recipe)
    {
        var rewards = recipe.GetRewards(0) ?? [];
        var isBoost = recipe.recipeType == CraftRecipeType.Ability;
        var ingredients = isBoost ? GetLastingRewards(recipe, rewards) : [.. (recipe.GetCosts(m_craftAmount) ?? []).OfType<ICraftItem>()];
        // The multiplier depends on what the cells hold: costs are already multiplied by GetCosts,
        // so 1; for boosts, 0 asks for the effect after no further craft.
        costCraftItemCellLayout?.PopulateCells(ingredients, isBoost ? 0 : 1);
        rewardCraftItemCellLayout?.PopulateCells([.. rewards.SelectMany(reward => GetCraftItems(recipe, reward))], m_craftAmount);
        arrowIcon?.Object.SetActive(m_state != CraftingRecipeState.Maxed && ingredients.Count > 0);
        rewardCraftItemCellLayout?.Object.SetActive(m_state != CraftingRecipeState.Maxed);
    }

    /// <summary>Those that have a value already before the next craft.</summary>
    private static List<ICraftItem> GetLastingRewards(CraftingRecipeConfig recipe, List<IReward> rewards) =>
        [.. rewards.Where(reward => reward is AbilityReward or InvestmentTraitReward).SelectMany(reward => GetCraftItems(recipe, reward))];

    /// <summary>
    /// A boost becomes one item per effect. Its index is looked up later in the list from
    /// GetAbilityEffectsForUIDisplay, so both rely on the same order.
    /// </summary>
    private static IEnumerable<ICraftItem> GetCraftItems(CraftingRecipeConfig recipe, IReward reward) => reward switch
    {
        ICraftItem item => [item],
        AbilityReward boost => (AbilityManager.instance.GetAbilityConfig(boost.abilityName)?.effects ?? [])
            .Select((_, index) => new CraftItemCell.AbilityCraftItemCellData(recipe, boost, index)),
        _ => [new CraftItemCell.RewardCraftItemCellData(reward)],
    };

    private void RefreshButtonContainer(CraftingRecipeConfig recipe)
    {
        craftButton?.Interactable = m_state == CraftingRecipeState.Craftable;
        // For boosts the ingredient cells show effects, so the price has its place on the button.
        // A first cost that is no ResourceCost gives null, and the button then gets the craft
        // amount.
        var price = recipe.recipeType == CraftRecipeType.Ability && m_state != CraftingRecipeState.Maxed
            ? recipe.GetCosts(m_craftAmount)?.FirstOrDefault() as ResourceCost
            : null;
        disc?.SetActive(price != null);
        craftamountAndIcon?.Populate(price?.GetIcon(), m_state == CraftingRecipeState.Maxed
            ? texts.GetText("Investment_Max")
            : texts.GetPrefixedText("CraftRecipe_", recipe.recipeType.ToString(), new Dictionary<string, string>
            {
                ["amount"] = price?.LocalizeAmount() ?? StringUtil.FormatInt(m_craftAmount),
            }));
    }
}
