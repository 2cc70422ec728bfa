using Moonforge.Core;

namespace Moonforge.Prestige;

/// <summary>What the player owns of the homebase, in the order in which it came.</summary>
public class HomebaseModel : BaseModel
{
    public List<HomebaseItemModel> items = [];

    public List<HomebaseSlotModel> slots = [];

    public event Action<HomebaseModel>? modelUpdatedEvent;

    public void Update() => modelUpdatedEvent.Raise(this);

    public HomebaseSlotModel? GetSlotModel(string? slotId) => slots.Find(slot => slot.slotId == slotId);

    public bool IsItemOwned(string? itemId) => items.Exists(item => item.itemId == itemId);

    public void ResetFirstClicks() => slots.ForEach(slot => slot.fisrtClick = false);
}
