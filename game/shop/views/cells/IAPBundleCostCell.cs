using Moonforge.Core;
using Moonforge.Engine.Text;
using Moonforge.Purchases;
using Moonforge.Views;

namespace Moonforge.Shop;

/// <summary>A price in money, as the store writes it. It is empty until the store has told it.</summary>
public sealed class IAPBundleCostCell : BaseCell<IAPBundleCostCell.CellData>
{
    public Label? costText;

    public override void Populate(CellData data)
    {
        base.Populate(data);
        Refresh();
    }

    public override void Refresh() => costText?.Text = IAPManager.instance.GetFormattedProductPrice(data?.iapBundleName);

    protected override void OnCreated() => IAPManager.lateInitialization += Refresh;

    protected override void OnDestroyed() => IAPManager.lateInitialization -= Refresh;

    public sealed class CellData : ICellData
    {
        public string? iapBundleName;

        public string? GetId() => iapBundleName;
    }
}
