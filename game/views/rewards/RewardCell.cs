using Halvix;
using Moonforge.Content;
using Moonforge.Economy;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.LiveOps;
using Moonforge.Trophies;
using Moonforge.Workers;

namespace Moonforge.Views;

/// <summary>Shows one reward: its picture, its name and how much of it there is.</summary>
public sealed class RewardCell : BaseCell<IReward>
{
    public Image? iconImage;
    public Image? frameImage;

    /// <summary>Behind the picture.</summary>
    public Image? ground;

    /// <summary>Who is new lies on the face until the introduction, which turns the card over.</summary>
    public SceneObject? face;
    public SceneObject? cardBacking;
    public Image? bannerIndicator;
    public Label? bannerText;
    public Label? nameText;
    public Label? descriptionText;
    public Label? infoText;
    public Label? rarityText;

    /// <summary>The card of a worker, and where it goes. Without them the picture alone is shown.</summary>
    public WorkerCell? workerCellPrefab;
    public SceneObject? workerCellContainer;

    /// <summary>Has a cell of its own, for what a parcel brings besides.</summary>
    public SceneObject? extraRewardCellObject;

    /// <summary>Lets taps through where there is nothing more to tell.</summary>
    public CanvasGroup? canvasGroup;

    /// <summary>The description is the amount alone.</summary>
    public bool showAmount;

    /// <summary>Frame and ground have the colour of the rarity.</summary>
    public bool useRarityFrame;

    public WorkerCell? workerCell { get; private set; }

    /// <summary>What comes by mail is shown without its parcel.</summary>
    private IReward? content => data is InboxReward parcel ? parcel.reward : data;

    public override void Populate(IReward data)
    {
        base.Populate(data);
        iconImage?.Sprite = data.GetIcon();
        if (useRarityFrame)
            SetRaritySprites(data.GetRarity().ToString());
        nameText?.Text = data.LocalizeName();
        descriptionText?.Text = showAmount ? data.LocalizeAmount(1) : data.Localize(1);
        infoText?.Text = data.LocalizeInfo();
        rarityText?.Text = data.LocalizeRarity();
        rarityText?.Object.SetActive(data.GetRarity() != RewardRarity.None);
        PopulateWorkerCell(content as WorkerCardReward);
        var liesOnFace = cardBacking.Exists() && data is WorkerCardReward && data.IsNew();
        canvasGroup?.TakesPointers = content is PackRewards || (content is WorkerCardReward && !liesOnFace);
        face?.SetActive(!liesOnFace);
        cardBacking?.SetActive(liesOnFace);
        SetBanner(data);
        ShowExtraReward((data as InboxReward)?.extraReward);
    }

    public void OnClick()
    {
        if (content is WorkerCardReward cards)
            DialogHelper.DisplayWorkerInfoDialog(WorkerManager.instance.GetWorkerConfig(cards.workerName));
        else if (content is PackRewards pack)
            DialogHelper.DisplayPackRewardsPreviewDialog(pack);
    }

    /// <summary>The worker's own card takes the place of picture, frame and name.</summary>
    private void PopulateWorkerCell(WorkerCardReward? reward)
    {
        if (!workerCellContainer.Exists())
            return;
        var worker = reward == null ? null : WorkerManager.instance.GetWorkerConfig(reward.workerName);
        workerCellContainer.SetActive(worker != null);
        iconImage?.Object.SetActive(worker == null);
        frameImage?.Object.SetActive(worker == null);
        nameText?.Object.SetActive(worker == null);
        if (worker == null)
            return;
        workerCell ??= SceneObjectUtil.AddChildComponent(workerCellContainer, workerCellPrefab);
        workerCell?.Populate(worker);
        workerCell?.workerPanel?.DisplayOverlay(false);
    }

    private void ShowExtraReward(IReward? reward)
    {
        extraRewardCellObject?.SetActive(reward != null);
        if (reward != null)
            extraRewardCellObject?.GetComponent<RewardCell>()?.Populate(reward);
    }

    private void SetRaritySprites(string rarity)
    {
        var sprites = SpriteManager.instance;
        frameImage?.Sprite = sprites.LoadPrefixedSpriteForCurrentGameMode("WorkerRarityIcon_", rarity);
        ground?.Sprite = sprites.LoadPrefixedSpriteForCurrentGameMode("WorkerRarityLarge_", rarity);
    }

    private void SetBanner(IReward reward)
    {
        var (sprite, text) = content is QuestItemReward ? ("Common", "RewardsConfirmDialog_QuestItem")
            : reward.IsNew() ? ("Legendary", "RewardsConfirmDialog_NewCharacter")
            : (null, null);
        bannerIndicator?.Object.SetActive(sprite != null);
        if (sprite == null)
            return;
        bannerIndicator?.Sprite = SpriteManager.instance.LoadPrefixedSprite("ShopItemBanner_", sprite);
        bannerText?.Text = LocalizationManager.instance.GetPrefixedText("InfoMessage_", text);
    }
}
