using Moonforge.Engine.Text;
using Moonforge.Views;

namespace Moonforge.Production;

/// <summary>What came in of a resource. It counts up from nothing.</summary>
public sealed class EarnedResourceCell : IconAndAmountCell
{
    public Label? nameText;

    public override void Populate(IconAndAmountCell.CellData data)
    {
        var amount = data.amount;
        data.amount = 0;
        base.Populate(data);
        data.amount = amount;
        nameText?.Text = (data as CellData)?.name ?? "";
        RefreshAmount(amount);
    }

    public new sealed class CellData : IconAndAmountCell.CellData
    {
        public string? name;
    }
}
