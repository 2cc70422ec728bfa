using Moonforge.Core;
using Moonforge.Rules;
using Moonforge.Shop;

namespace Moonforge.Prestige;

/// <summary>The yard that the player furnishes. Nothing else depends on what stands there.</summary>
public sealed partial class HomebaseManager : BaseManager<HomebaseManager>
{
    public HomebaseConfig? config { get; private set; }

    public bool initialized { get; private set; }

    public IEnumerator<Wait> Initialize()
    {
        config = ConfigManager.instance.GetConfig<HomebaseConfig>();
        if (config == null)
            Log.Error("unable to load config.", this);
        initialized = true;
        yield break;
    }

    public bool IsEnabled() => config != null && PrerequisiteHelper.CheckPrerequisites(config.prereqs);

    public HomebaseSlotConfig? GetSlotConfig(string? slotId) => config?.slots?.Find(slot => slot.slotId == slotId);

    public HomebaseItemConfig? GetItemConfig(string? itemId) =>
        config?.slots?.SelectMany(slot => slot.items ?? []).FirstOrDefault(item => item.itemId == itemId);

    /// <summary>A thing, if it belongs to the place.</summary>
    public HomebaseItemConfig? GetItemInfo(string? itemId, string? slotId) =>
        GetSlotConfig(slotId)?.items?.Find(item => item.itemId == itemId);

    public RewardShopItemConfig? GetSlotPrice(string? slotId) => GetSlotConfig(slotId)?.slotShopItemConfig as RewardShopItemConfig;

    public RewardShopItemConfig? GetItemPrice(string? itemId) => GetItemConfig(itemId)?.itemShopItemConfig as RewardShopItemConfig;

    public HomebaseSlotReward? GetSlotReward(string? slotId) => GetSlotPrice(slotId)?.GetRewards()?.FirstOrDefault() as HomebaseSlotReward;

    /// <summary>What stands on the place from the beginning.</summary>
    public string? GetFreeItemOnSlot(string? slotId) => GetSlotReward(slotId)?.freeItems?.FirstOrDefault();

    /// <summary>The crater that opens the yard; -1 when none does.</summary>
    public int GetPrestigeLevelPrerequisite() => GetPrestigeLevelPrerequisite(config?.prereqs);

    public int GetSlotLevelPrerequisite(string? slotId) => GetPrestigeLevelPrerequisite(GetSlotConfig(slotId)?.prereqs);

    public int GetItemLevelPrerequisite(string? itemId) => GetPrestigeLevelPrerequisite(GetItemConfig(itemId)?.prereqs);

    public static int GetPrestigeLevelPrerequisite(List<IPrerequisite>? prereqs) =>
        (prereqs?.Find(prereq => prereq?.GetType() == typeof(PrestigeLevelPrerequisite)) as PrestigeLevelPrerequisite)?.prestigeLevel ?? -1;
}
