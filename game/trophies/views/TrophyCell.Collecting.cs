using Moonforge.Content;
using Moonforge.Economy;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Engine.UI;
using Moonforge.Views;

namespace Moonforge.Trophies;

/// <summary>The pay, and how the player gets it.</summary>
public sealed partial class TrophyCell
{
    public Button? collectButton;
    public Image? collectImage;
    public Label? collectAmount;
    public SceneObject? completedCheckmark;

    public void RefreshCollectContainer()
    {
        var isAutomatic = data?.IsAutoClaim() == true;
        var isOffered = !isIncompleteSecret && !isIncompleteQuest && !isAutomatic && !areAllRewardsClaimed;
        SetActive(collectButton, isOffered, suppressDebugLog: true);
        SetInteractable(collectButton, !isOffered || hasUnclaimedRewards, suppressDebugLog: true);
        ShowPay(isOffered ? rewards : []);
        completedCheckmark?.SetActive(!isIncompleteSecret && (isAutomatic ? isCompleted : areAllRewardsClaimed));
    }

    /// <summary>Several things lie in a chest.</summary>
    private void ShowPay(List<IReward> pay)
    {
        var isChest = pay.Count > 1;
        var reward = pay.FirstOrDefault();
        SetSprite(collectImage, isChest ? SpriteManager.instance.LoadSprite("ChestRare") : reward?.GetIcon(), suppressDebugLog: true);
        SetText(
            collectAmount, isChest ? LocalizationManager.instance.GetText("TrophyCell_Chest") : reward?.LocalizeAmount(1), suppressDebugLog: true);
    }

    /// <summary>A quest is celebrated before it pays.</summary>
    public void OnCollectClick()
    {
        if (data == null)
            return;
        if (m_type != TrophyType.QUEST)
        {
            Present(Claim());
            return;
        }
        ViewManager.instance.StackDialog<QuestCompleteDialog>()?.Populate(data, activeTier);
        trophies.OnTrophyCellCollectClick(this);
    }

    /// <summary>Pays the tier that is next, if it is reached.</summary>
    public List<IReward> Claim()
    {
        var pay = rewards;
        return trophies.TryClaimTrophy(data, activeTier) ? pay : [];
    }

    /// <summary>Lets the pay fly to its counters. What comes for the first time is explained.</summary>
    public static void Present(List<IReward> pay)
    {
        if (pay.Exists(reward => reward is ResourceReward gift && gift.IsFirstOfItsKind()))
            DialogHelper.DisplayRewardConfirmDialog(new() { rewards = pay });
        else
            ViewManager.instance.SendToCounters(pay);
    }
}
