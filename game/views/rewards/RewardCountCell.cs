using Moonforge.Economy;

namespace Moonforge.Views;

/// <summary>A reward given so many times, as an icon and an amount.</summary>
public sealed class RewardCountCell : IconAndLabelCell
{
    public IReward? reward { get; private set; }

    public int applicationCount { get; private set; }

    public override void Populate(IconAndLabelCell.CellData data)
    {
        base.Populate(data);
        reward = (data as CellData)?.reward;
        if (reward != null)
            iconSprite = reward.GetIcon();
        SetApplicationCount((data as CellData)?.applicationCount ?? 0);
    }

    public void SetApplicationCount(int count)
    {
        applicationCount = count;
        if (reward != null)
            labelText = reward.LocalizeAmount(count);
    }

    public new sealed class CellData : IconAndLabelCell.CellData
    {
        public IReward? reward;
        public int applicationCount;
    }
}
