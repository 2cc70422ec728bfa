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
        var reward = isOffered ? rewards.FirstOrDefault() : null;
        SetSprite(collectImage, reward?.GetIcon(), suppressDebugLog: true);
        SetText(collectAmount, reward?.LocalizeAmount(1), suppressDebugLog: true);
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
