using Moonforge.Core;

namespace Moonforge.Prestige;

/// <summary>A place in the homebase and what stands on it: the word "null" while nothing does.</summary>
public class HomebaseSlotModel : BaseModel
{
    public string? slotId;

    public string itemId = "null";

    public bool fisrtClick;
}
