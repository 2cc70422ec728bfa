using Moonforge.Core;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Values;
using Moonforge.Hud;

namespace Moonforge.Views;

/// <summary>An icon with an amount, which counts when it changes.</summary>
public class IconAndAmountCell : BaseCell<IconAndAmountCell.CellData>
{
    public IconAndAmountBehaviour? iconAndAmount;

    public double displayedAmount { get; private set; }

    public override void Populate(CellData data)
    {
        base.Populate(data);
        if (iconAndAmount is { icon: not null })
        {
            iconAndAmount.iconSprite = data.icon;
            SetActive(iconAndAmount.icon, data.icon != null);
            iconAndAmount.tweenAmount = data.tweenAmount;
            iconAndAmount.tweenIcon = data.tweenIcon;
            iconAndAmount.amountIncrementColor = data.amountIncrementColor;
            iconAndAmount.amountDecrementColor = data.amountDecrementColor;
        }
        RefreshAmount(data.amount);
        Refresh();
    }

    public void RefreshAmount(double amount)
    {
        iconAndAmount?.RefreshAmount(amount, 0);
        displayedAmount = amount;
    }

    /// <summary>The colour that the amount returns to when it has counted.</summary>
    public void SetOriginalLabelColor(Color color) => iconAndAmount?.SetOriginalLabelColor(color);

    public class CellData : ICellData
    {
        public Sprite? icon;
        public double amount;
        public Color amountIncrementColor = Color.White;
        public Color amountDecrementColor = Color.White;
        public bool tweenAmount;
        public bool tweenIcon;

        public string? GetId() => null;
    }
}
