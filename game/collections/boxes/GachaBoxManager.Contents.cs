using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Session;
using Moonforge.Shop;
using Moonforge.Workers;

namespace Moonforge.Collections;

/// <summary>What the player has left in the boxes.</summary>
public sealed partial class GachaBoxManager
{
    public Dictionary<string, GachaBoxModel>? GetGachaBoxes(GameMode gameMode) =>
        UserManager.instance.GetUser(gameMode) is { } user ? user.gachaBoxes ??= [] : null;

    /// <summary>What the player has pulled from a box. It begins with the first question for it.</summary>
    public GachaBoxModel? GetGachaBox(string? name)
    {
        if (GetGachaBoxConfig(name) is not { } box || GetGachaBoxes(box.gameMode) is not { } models)
            return null;
        if (models.GetValueOrDefault(name!) is not { } model)
            models[name!] = model = new();
        return model;
    }

    public bool IsGachaBoxCompleted(string? name) => GetGachaBox(name)?.completed == true;

    public int GetConsecutiveCommonPulls(string? name) => GetGachaBox(name)?.consecutiveCommonPulls ?? 0;

    public int GetTotalPulls(string? name) => GetGachaBoxConfig(name)?.GetTotalBoxPulls() ?? 0;

    /// <summary>How many pulls the player can still use; the largest number where there is no limit.</summary>
    public int GetPullsToMaxGachaBoxItemReward(ILimitedReward? reward)
    {
        if (reward == null)
            return int.MaxValue;
        var gap = reward.GetLimit() - reward.GetCurrentCount();
        var count = reward switch
        {
            WorkerCardReward cards => cards.count,
            ItemReward item => item.count,
            _ => 1,
        };
        return gap < 1 || count < 1 ? gap : gap / count;
    }

    public int GetPullsLeftForBoxItem(GachaBoxItemConfig? item, string? boxName) => GetPullsLeftForBoxItem(item, GetGachaBox(boxName));

    /// <summary>How many of a thing are in the box and of use to the player.</summary>
    public int GetPullsLeftForBoxItem(GachaBoxItemConfig? item, GachaBoxModel? model)
    {
        if (item == null || model == null)
            return 0;
        var left = Math.Min(item.count, item.count - model.GetGachaBoxItemPullCount(item.name));
        // Who has too many already must not make the others fewer.
        return Math.Max(0, Math.Min(left, GetPullsToMaxGachaBoxItemReward(item.reward as ILimitedReward)));
    }

    public int GetPullsLeft(string? name)
    {
        var model = GetGachaBox(name);
        return GetGachaBoxConfig(name)?.boxItems?.Sum(item => GetPullsLeftForBoxItem(item, model)) ?? 0;
    }

    public bool IsCompletionItem(GachaBoxItemConfig? item, string? boxName) =>
        item != null && GetGachaBoxConfig(boxName)?.completionItem is { } completion && completion.name == item.name;

    /// <summary>The player can do something about the box.</summary>
    public bool ShouldRedDot(GachaBoxConfig? box) => box != null && box.IsEnabled() && !IsGachaBoxCompleted(box.name)
        && (GetSingleCostForPullAmount(box, 1)?.Check() == true || CanTriggerFreePullAd(box));

    /// <summary>Counts that the box was emptied, and fills it again if it can be emptied once more.</summary>
    public void UpdateGachaBoxPurchaseCounters(GachaBoxConfig box)
    {
        if (PurchasableItemConfigHelper.TryIncrementPurchaseCounters(box)
            && (box.GetPurchaseLimitCount() < box.GetPurchaseLimit()
                || PurchasableItemConfigHelper.GetPurchaseRefillCounter(box) < box.completionRefillLimit))
        {
            OnGachaBoxConfigReset(box);
        }
    }

    public void OnGachaBoxConfigReset(IPurchasableItemConfig item) => GetGachaBox((item as GachaBoxConfig)?.name)?.Reset();

    /// <summary>What the player has begun to empty stays as it is.</summary>
    private void OnGachaBoxConfigRefill(IPurchasableItemConfig item)
    {
        if (IsGachaBoxCompleted(item.GetPurchaseItemName()))
            OnGachaBoxConfigReset(item);
    }
}
