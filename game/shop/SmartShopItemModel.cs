using Moonforge.Core;

namespace Moonforge.Shop;

/// <summary>What the shop remembers of an item that it made up for this player.</summary>
public class SmartShopItemModel : BaseModel
{
    public string? name;

    public HashSet<string>? rewardNames;
}
