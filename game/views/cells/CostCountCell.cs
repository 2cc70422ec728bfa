using Moonforge.Economy;
using Moonforge.Engine.Values;

namespace Moonforge.Views;

/// <summary>A price for so many of a thing, which can show whether the player has enough.</summary>
public sealed class CostCountCell : IconAndLabelCell
{
    public bool useColors;
    public Color notEnoughColor = Color.White;
    public Color enoughColor = Color.White;

    private ICost? m_cost;

    public override void Populate(IconAndLabelCell.CellData data)
    {
        base.Populate(data);
        m_cost = (data as CellData)?.cost;
        if (m_cost != null)
            iconSprite = m_cost.GetIcon();
        SetDeductionCount((data as CellData)?.deductionCount ?? 0);
    }

    public void SetDeductionCount(int count)
    {
        if (m_cost == null)
            return;
        labelText = m_cost.LocalizeAmount(count);
        if (useColors)
            labelColor = m_cost.Check(count) ? enoughColor : notEnoughColor;
    }

    public new sealed class CellData : IconAndLabelCell.CellData
    {
        public ICost? cost;
        public int deductionCount;
    }
}
