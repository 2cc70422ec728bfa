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
        collectButton?.Object.SetActive(isOffered);
        collectButton?.Interactable = !isOffered || hasUnclaimedRewards;
        var reward = isOffered ? rewards.FirstOrDefault() : null;
        collectImage?.Sprite = reward?.GetIcon();
        collectAmount?.Text = reward?.LocalizeAmount(1);
        completedCheckmark?.SetActive(!isIncompleteSecret && (isAutomatic ? isCompleted : areAllRewardsClaimed));
    }

    /// <summary>A quest is celebrated before it pays.</summary>
    public void OnCollectClick()
    {
        if (data == null)
            return;
        if (m_type != TrophyType.QUEST)
        {
            var pay = rewards;
            if (trophies.TryClaimTrophy(data, activeTier))
                ViewManager.instance.SendToCounters(pay);
            return;
        }
        ViewManager.instance.StackDialog<QuestCompleteDialog>()?.Populate(data, activeTier);
        trophies.OnTrophyCellCollectClick(this);
    }

}
