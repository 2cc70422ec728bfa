using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Drawing;
using Moonforge.Hud;
using Moonforge.Views;
using Moonforge.Workers;

namespace Moonforge.Collections;

/// <summary>A thing in a box, and how much of it is out already.</summary>
public sealed class GachaBoxItemCell : BaseCell<GachaBoxItemCell.CellData>
{
    public RewardCell? rewardCell;
    public ProgressBarBehaviour? progressBar;
    public SceneObject? completedCheckmark;

    /// <summary>Behind the picture; it and the frame have the colour of the rarity.</summary>
    public Image? background;

    public Image? polaroidImage;

    public override void Populate(CellData data)
    {
        base.Populate(data);
        var item = data.boxItemConfig;
        if (item.reward != null)
            rewardCell?.Populate(item.reward);
        background?.Sprite = item.GetRarityBackground();
        polaroidImage?.Sprite = SpriteManager.instance.LoadPrefixedSprite("WorkerRarityIcon_", item.rarity.ToString());
        progressBar?.maxValue = item.count;
        Refresh();
    }

    public override void Refresh()
    {
        if (data == null)
            return;
        var left = GachaBoxManager.instance.GetPullsLeftForBoxItem(data.boxItemConfig, data.gachaBoxName);
        progressBar?.currentValue = data.boxItemConfig.count - left;
        completedCheckmark?.SetActive(left == 0);
    }

    /// <summary>Tells of the worker whose cards they are.</summary>
    public void OnClick()
    {
        if (data?.boxItemConfig.reward is IWorkerCardReward)
            rewardCell?.OnClick();
    }

    public sealed record CellData(string gachaBoxName, GachaBoxItemConfig boxItemConfig) : ICellData
    {
        public string GetId() => $"{gachaBoxName}_{boxItemConfig.name}";
    }
}
