using Moonforge.Views;

namespace Moonforge.Shop;

/// <summary>One thing of a bundle. Cards of workers lie on a ground in the colour of their rarity.</summary>
public sealed class SaleButtonIconLabelCell : ButtonIconLabelCell
{
    public override void Populate(IconAndLabelCell.CellData data)
    {
        base.Populate(data);
        background?.Object.SetActive(data.backgroundSprite != null);
    }
}
