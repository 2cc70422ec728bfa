using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Templates;
using Moonforge.Rules;

namespace Moonforge.Collections;

/// <summary>
/// A box with so many things in it and no more: each pull takes one out, and who empties it gets something on top. To empty
/// it is to buy it once, as far as limits go.
/// </summary>
public partial class GachaBoxConfig
{
    /// <summary>The name in analytics.</summary>
    public string? analyticName;

    [TextKey("GachaBoxName_")]
    public string? name;

    /// <summary>Players can also pull as often as they can pay.</summary>
    public bool allowMaxAmountPull;

    public List<IPrerequisite>? prereqs;

    /// <summary>For analytics only.</summary>
    public string? shopCategory;

    /// <summary>From the smallest amount to the largest.</summary>
    public List<GachaBoxPullAmountAndSingleCost>? pullCosts;

    /// <summary>What a pull costs on top from so many on, counted from the full box.</summary>
    public OrderedDictionary<int, double>? pullCostIncreaseAmounts;

    /// <summary>After so many common things in a row comes something better; below 1 it needn't.</summary>
    public int forceNonCommonPull;

    /// <summary>For who empties the box.</summary>
    public GachaBoxItemConfig? completionItem;

    /// <summary>The first one is the one to boast of.</summary>
    public List<GachaBoxItemConfig>? boxItems;

    /// <summary>How often the box can be emptied; below 1 there is no limit, but the box stays empty.</summary>
    public int completionCountLimit;

    public int completionRefillLimit;

    /// <summary>Seconds until it refills.</summary>
    public int period;

    /// <summary>Seconds between two pulls for a film; below 1 there are none.</summary>
    public int gachaBoxPullAdsCooldown;

    /// <summary>The box goes when the player can't have more of anything in it.</summary>
    public bool hideIfAllRewardsMaxOut;

    /// <summary>The film pays for the pull.</summary>
    public bool adPullIsFree;

    /// <summary>The chest out of which the rewards come. Without one they aren't shown.</summary>
    [TemplateName]
    public string? prefab;

    /// <summary>Whose player state counts what is left.</summary>
    internal GameMode gameMode { get; private set; }

    public void SetGameMode(GameMode mode) => gameMode = mode;

    public bool IsEnabled() => PrerequisiteHelper.CheckPrerequisites(GetPrerequisites());

    public GachaBoxItemConfig? GetBoxItemConfig(string? boxItemName) => boxItems?.Find(item => item != null && item.name == boxItemName);

    /// <summary>The thing that gives just that.</summary>
    public GachaBoxItemConfig? GetBoxItemConfigByRewardIdentifier(IGachaBoxReward? gachaBoxReward)
    {
        const string FAILURE = "Cannot get GachaBoxItemConfig; ";
        if (gachaBoxReward == null)
        {
            Log.Warning(FAILURE + "gachaBoxReward is not set");
            return null;
        }
        var identifier = gachaBoxReward.GetIdentifier();
        foreach (var item in boxItems ?? [])
        {
            if (item?.reward?.GetIdentifier() == identifier)
                return item;
            if (item is { reward: null })
                Log.Warning(FAILURE + "gachaBoxItemConfig.reward is not set");
        }
        return null;
    }

    /// <summary>What one pull costs when so many are bought at once. 0 asks for the price of the largest amount.</summary>
    public ICost? GetSinglePullResourceCost(int amount)
    {
        var cost = (pullCosts ?? [])
            .Where(entry => entry != null)
            .TakeWhile(entry => amount < 1 || entry.amount <= amount)
            .LastOrDefault(entry => entry.singleCost != null)?.singleCost;
        if (cost == null)
            Log.Warning($"Cannot get cost; cannot find cost for {amount} pull");
        return cost;
    }

    public double GetPullCostIncreaseAmount(int totalPullAmount) =>
        (pullCostIncreaseAmounts ?? []).TakeWhile(entry => entry.Key <= totalPullAmount).LastOrDefault().Value;

    /// <summary>The amount at a place of the round of amounts; 0 is as many as the player can pay.</summary>
    public int GetPullAmount(ref int index)
    {
        List<int> amounts = [.. (pullCosts ?? []).Where(entry => entry != null).Select(entry => entry.amount), .. allowMaxAmountPull ? [0] : Array.Empty<int>()];
        if (amounts.Count == 0)
        {
            Log.Warning($"Cannot get pull amount; m_pullAmount has not been set for index {index}");
            return 0;
        }
        if (index >= amounts.Count)
            index = 0;
        else if (index < 0)
            index = amounts.Count - 1;
        return amounts[index];
    }

    /// <summary>How many things are in the full box.</summary>
    public int GetTotalBoxPulls() => (boxItems ?? []).Sum(item => item?.count ?? 0);

    public bool NeedPullConfirmation() =>
        pullCosts is { Count: > 0 } && GetSinglePullResourceCost(1) is ResourceCost { resourceName: ResourceName.PREMIUM };

    public Sprite? GetCostIcon() => (pullCosts?.FirstOrDefault()?.singleCost as ResourceCost)?.GetIcon();

    public SceneObject? GetPrefab() => string.IsNullOrEmpty(prefab) ? null : PrefabManager.instance.GetPrefab(prefab);
}
