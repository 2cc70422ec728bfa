using Moonforge.Core;

namespace Moonforge.Shop;

/// <summary>What the shop remembers of an item that it made up for this player.</summary>
[RecordFamily]
public class SmartShopItemModel : BaseModel
{
    public string? name;

    /// <summary>Workers, rarities and resources that the item brings.</summary>
    public HashSet<string>? rewardNames;
}
