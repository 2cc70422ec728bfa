/*
 * Takes a tap to a finished craft. OnCraftClick crafts at once or asks first, when the price
 * includes the premium resource or the chosen amount is the maximum. Both ways end in Craft, which
 * leaves the checks and the payment to CraftingManager and, if that went through, refreshes the
 * cell and plays the effects.
 */
using Halvix;
using Moonforge.Content;
using Moonforge.Economy;
using Moonforge.Tutorials;
using Moonforge.Views;

namespace Moonforge.Collections;

/// <summary>A tap on the button, and what is asked before.</summary>
public sealed partial class CraftingRecipeCell
{
    /// <summary>Two strokes of the hammer, and the new value rings.</summary>
    private const float HAMMER_TIME = 0.36f;

    /// <summary>
    /// Before the first craft no time is less than this plus HAMMER_TIME, so the first tap passes.
    /// </summary>
    private double m_craftedAt = double.NegativeInfinity;

    /// <summary>The second of two quick taps would pay a price that nobody has read: that of the next tier.</summary>
    private bool isDoubleTap => data!.useTierCosts && Clock.RealTime < m_craftedAt + HAMMER_TIME;

    public void OnCraftClick()
    {
        if (data == null || m_state != CraftingRecipeState.Craftable || isDoubleTap)
            return;
        var costs = data.GetCosts(m_craftAmount);
        // Comes before the question for the maximum, so a maximal craft that costs premium gets
        // the premium question.
        if (CostHelper.GetResourceCost(costs, ResourceName.PREMIUM) != null)
            Ask(data, texts.GetText("ConfirmMessage_CraftWithPremium"), CommonNarrator.DORVAN_NEUTRAL);
        else if (crafting.craftAmount == CraftingManager.CRAFT_MAX)
            Ask(data, texts.GetText("ConfirmMessage_CraftMax", Describe(data, costs)), crafting.GetConfirmMaxCraftNarratorOptions());
        else
            Craft(data, m_craftAmount);
    }

    /// <summary>What is asked about is what is made, whatever else happens meanwhile.</summary>
    private void Ask(CraftingRecipeConfig recipe, string message, NarratorPanel.Options? narrator)
    {
        // Refresh can rewrite m_craftAmount while the question is open, so the callback needs a
        // copy.
        var amount = m_craftAmount;
        DialogHelper.DisplayNarratorConfirmDialog(new()
        {
            messageText = message,
            forceClose = true,
            narratorOptions = narrator,
            acceptButtonCallback = () => Craft(recipe, amount),
        });
    }

    /// <summary>
    /// GetCosts has multiplied the costs already, hence the 1; GetRewards gives those of one craft,
    /// hence the amount.
    /// </summary>
    private Dictionary<string, string> Describe(CraftingRecipeConfig recipe, List<ICost>? costs) => new()
    {
        ["recipe"] = recipe.LocalizeName(),
        ["amount"] = StringUtil.FormatInt(m_craftAmount),
        ["costs"] = costs is { Count: > 0 } ? string.Join(", ", costs.Select(cost => cost.Localize(1))) : texts.GetText("Free"),
        ["rewards"] = string.Join(", ", (recipe.GetRewards(0) ?? []).Select(reward => reward.Localize(m_craftAmount))),
    };

    private void Craft(CraftingRecipeConfig recipe, int amount)
    {
        if (crafting.CraftRecipe(recipe, amount) == 0)
            return;
        m_craftedAt = Clock.RealTime;
        AudioManager.instance.PlayEffect("CraftingConfirmed");
        if (!Object.ActiveInTree)
            return;
        Refresh();
        StartSteps(ShowNewValue());
    }

    private IEnumerator<Wait> ShowNewValue()
    {
        yield return Wait.Seconds(HAMMER_TIME);
        // Off first, so that a feast still active from the craft before is switched on anew.
        feast?.SetActive(false);
        feast?.SetActive(data!.useTierCosts);
        rewardCraftItemCellLayout?.GetCells().ForEach(cell => cell.iconAndAmount?.TweenIcon());
    }
}
