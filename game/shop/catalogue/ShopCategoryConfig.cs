using Moonforge.Core;
using Moonforge.Rules;

namespace Moonforge.Shop;

/// <summary>A part of the shop. How its items stand is unset where the shop's screen decides.</summary>
[RecordFamily]
public class ShopCategoryConfig : ICellData
{
    [TextKey("ShopCategoryTitle_")]
    public string? name;
    public int maxColumn = ValidatableUtil.UNDEFINED_INT;
    public float cellWidth = float.MinValue;
    public float cellHeight = float.MinValue;

    /// <summary>When the category is shown.</summary>
    public List<IPrerequisite>? prereqs;

    public string? GetId() => name;
}
