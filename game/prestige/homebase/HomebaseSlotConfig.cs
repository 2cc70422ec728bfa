using Moonforge.Core;
using Moonforge.Rules;
using Moonforge.Shop;

namespace Moonforge.Prestige;

/// <summary>A place in the yard. It becomes the player's own when its conditions are met, or earlier for a price.</summary>
public class HomebaseSlotConfig : ICellData
{
    public List<IPrerequisite>? prereqs;

    [TextKey(HomebaseTags.HOMEBASE_PREFIX)]
    public string? slotId;

    public List<HomebaseItemConfig>? items;

    /// <summary>Its first reward says what stands there from the beginning.</summary>
    public IShopItemConfig? slotShopItemConfig;

    public string? GetId() => slotId;
}
