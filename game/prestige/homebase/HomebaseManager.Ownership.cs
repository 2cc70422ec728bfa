using Moonforge.Platform;
using Moonforge.Rules;
using Moonforge.Session;

namespace Moonforge.Prestige;

/// <summary>What is the player's own, and where it stands. Whoever changes it sees to the save.</summary>
public sealed partial class HomebaseManager
{
    public HomebaseModel? GetHomebasenModel()
    {
        if (UserManager.instance.GetUser() is { } user)
            return user.homebaseModel ??= new();
        Log.Warning($"Failed to get {nameof(HomebaseModel)}; user is not set", this);
        return null;
    }

    public bool IsSlotOwned(string? slotId) => GetSlotModel(slotId) != null;

    public bool IsItemOwned(string? itemId) => GetHomebasenModel()?.IsItemOwned(itemId) == true;

    public List<HomebaseSlotModel>? GetSlotsOwned() => GetHomebasenModel()?.slots;

    public List<HomebaseItemModel>? GetItemsOwned() => GetHomebasenModel()?.items;

    /// <summary>With a null for each place that there no longer is.</summary>
    public List<HomebaseSlotConfig?>? GetSlotConfigsOwned() => GetSlotsOwned()?.ConvertAll(slot => GetSlotConfig(slot.slotId));

    public List<HomebaseItemConfig?>? GetItemCongisOwned() => GetItemsOwned()?.ConvertAll(item => GetItemConfig(item.itemId));

    /// <summary>"null" while nothing stands there, and empty when the place isn't the player's.</summary>
    public string GetItemPlacedOnSlot(string? slotId) => GetSlotModel(slotId)?.itemId ?? "";

    public HomebaseItemConfig? GetItemConfigPlacedOnSlot(string? slotId) => GetItemConfig(GetItemPlacedOnSlot(slotId));

    public bool SlotWasClicked(string? slotId) => GetSlotModel(slotId)?.fisrtClick == true;

    public void AddSlotModel(string? slotId)
    {
        if (IsSlotOwned(slotId) || GetHomebasenModel() is not { } model)
            return;
        model.slots.Add(new() { slotId = slotId });
        UpdateModel();
    }

    public void AddSlotModel(string? slotId, List<string>? freeItems)
    {
        if (IsSlotOwned(slotId))
            return;
        AddSlotModel(slotId);
        PlaceFreeItemOnSlot(slotId);
        AddMultiplesItems(freeItems);
    }

    public void AddItemModel(string? itemId) => AddMultiplesItems(itemId == null ? null : [itemId]);

    public void AddMultiplesItems(List<string>? itemIds)
    {
        if (itemIds == null || GetHomebasenModel() is not { } model)
            return;
        foreach (var itemId in itemIds)
        {
            if (!model.IsItemOwned(itemId))
                model.items.Add(new() { itemId = itemId });
        }
        UpdateModel();
    }

    public void PlaceFreeItemOnSlot(string? slotId)
    {
        if (GetFreeItemOnSlot(slotId) is not { } itemId)
            return;
        AddItemModel(itemId);
        SetItemOnSlot(slotId, itemId);
    }

    public void SetItemOnSlot(string? slotId, string itemId)
    {
        if (GetSlotModel(slotId) is not { } slot)
        {
            Log.Warning($"Item {itemId} could not be placed", this);
            return;
        }
        slot.itemId = itemId;
        UpdateModel();
        AnalyticsHelper.TrackNavActionEvent("Homebase screen", "Item Set in " + slotId, itemId, "clicked");
    }

    public void SetSlotFirstClicked(string? slotId, bool value)
    {
        if (GetSlotModel(slotId) is not { } slot)
        {
            Log.Warning($"You are triying to set first click in a unowned slot ({slotId})", this);
            return;
        }
        slot.fisrtClick = value;
        UpdateModel();
    }

    /// <summary>Takes a place whose time has come. Whether it is the player's now.</summary>
    public bool CheckSlotPrerequisites(string? slotId)
    {
        if (!IsSlotOwned(slotId) && GetSlotConfig(slotId) is { } slot && PrerequisiteHelper.CheckPrerequisites(slot.prereqs))
        {
            AddSlotModel(slotId);
            PlaceFreeItemOnSlot(slotId);
        }
        return IsSlotOwned(slotId);
    }

    public void ResetFirstClicks(HomebaseModel? model = null)
    {
        (model ?? GetHomebasenModel())?.ResetFirstClicks();
        UpdateModel();
    }

    public void CleanSlotsModel(HomebaseModel? model = null)
    {
        (model ?? GetHomebasenModel())?.slots.Clear();
        UpdateModel();
    }

    public void CleanItemModel(HomebaseModel? model = null)
    {
        (model ?? GetHomebasenModel())?.items.Clear();
        UpdateModel();
    }

    /// <summary>Nothing is the player's any more.</summary>
    public void CleanHomebaseModel()
    {
        if (GetHomebasenModel() is not { } model)
            return;
        model.items.Clear();
        model.slots.Clear();
        UpdateModel();
    }

    public void UpdateModel() => GetHomebasenModel()?.Update();

    private HomebaseSlotModel? GetSlotModel(string? slotId) => GetHomebasenModel()?.GetSlotModel(slotId);
}
