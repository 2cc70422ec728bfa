using Moonforge.Core;

namespace Moonforge.Prestige;

/// <summary>What the player owns of the homebase, in the order in which it came.</summary>
public class HomebaseModel : BaseModel
{
    public List<HomebaseItemModel> items = [];

    public List<HomebaseSlotModel> slots = [];
}
