using Moonforge.Economy;
using Moonforge.Hud;

namespace Moonforge.Views;

/// <summary>A price in one resource.</summary>
public class ResourceCostCell : BaseCell<ResourceCost>
{
    public IconAndAmountBehaviour? iconAndAmount;

    public override void Populate(ResourceCost data)
    {
        base.Populate(data);
        iconAndAmount?.iconSprite = data.GetIcon();
        iconAndAmount?.icon?.Object.SetActive(iconAndAmount?.iconSprite != null);
        Refresh();
    }

    public override void Refresh() => iconAndAmount?.labelText = data?.LocalizeAmount() ?? "";
}
