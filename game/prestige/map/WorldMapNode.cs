using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Engine.UI;
using Moonforge.Engine.Values;
using Moonforge.Hud;

namespace Moonforge.Prestige;

/// <summary>A district's banner: how far it is, what opens it, or the chest that waits there.</summary>
public sealed class WorldMapNode : BaseBehaviour
{
    public Image? iconImage;
    public Image? bannerBackgroundImage;
    public SceneObject? lockContainer;
    public Button? rewardsButton;
    public Button? progressBarButton;
    public Label? nameText;
    public Color textLockedColor = Color.White;
    public Color textUnlockedColor = Color.White;
    public Color lockedIconColor = Color.White;
    public Color unlockedIconColor = Color.White;
    public SceneObject? progressBarContainer;
    public SceneObject? progressBarTextContainer;
    public Label? progresssBarText;
    public BaseProgressBarBehaviour? achievedLevelProgressBar;

    private WorldMapCell? m_parentMapCell;

    public void Populate(WorldMapCell? parentCell)
    {
        if (parentCell?.data is not { } district)
            return;
        m_parentMapCell = parentCell;
        nameText?.Text = LocalizationManager.instance.GetPrefixedText("WorldMap_", district.cellName);
        iconImage?.Sprite = SpriteManager.instance.LoadPrefixedSprite("", district.cellName + "_Icon");
        achievedLevelProgressBar?.maxValue = district.levelConfigs.Count;
        achievedLevelProgressBar?.currentValue = parentCell.achievedLevel;

        var isLocked = !parentCell.hasCompletedCell && !parentCell.isActiveMapCell;
        var canClaim = parentCell.CanClaimReward();
        SetLocked(isLocked);
        rewardsButton?.Object.SetActive(canClaim);
        progressBarButton?.Object.SetActive(canClaim);
        progressBarContainer?.SetActive(parentCell.isActiveMapCell);
        progressBarTextContainer?.SetActive(isLocked || (parentCell.hasCompletedCell && !canClaim));
        if (parentCell.hasCompletedCell)
            progresssBarText?.Text = LocalizationManager.instance.GetPrefixedText("WorldMap_Cell_", "Complete");
        bannerBackgroundImage?.Sprite = SpriteManager.instance.LoadPrefixedSprite(
            "WorldMapNode_Banner_", canClaim ? "Ready" : isLocked ? "Locked" : "Unlocked");
    }

    /// <summary>The last step of the bar, for the eye.</summary>
    public void TweenProgressBar()
    {
        if (m_parentMapCell == null || !achievedLevelProgressBar.Exists())
            return;
        achievedLevelProgressBar.currentValue = m_parentMapCell.achievedLevel - 1;
        achievedLevelProgressBar.tweenValue = m_parentMapCell.achievedLevel;
    }

    public void SetButtonsEnabled(bool enabled)
    {
        rewardsButton?.Interactable = enabled;
        progressBarButton?.Interactable = enabled;
    }

    public void OnProgressBarButtonClick()
    {
        AudioManager.instance.PlayEffect("UI_ButtonTap");
        m_parentMapCell?.TryClaimReward();
    }

    private void SetLocked(bool locked)
    {
        lockContainer?.SetActive(locked);
        nameText?.Color = locked ? textLockedColor : textUnlockedColor;
        iconImage?.Color = locked ? lockedIconColor : unlockedIconColor;
        iconImage?.Grey = locked ? 0.85f : 0;
        if (locked && m_parentMapCell?.data?.previousCellName is { } previous)
        {
            progresssBarText?.Text = LocalizationManager.instance.GetPrefixedText("WorldMap_Cell_", "Locked", new Dictionary<string, string>
            {
                ["previousCell"] = LocalizationManager.instance.GetPrefixedText("WorldMap_", previous),
            });
        }
    }
}
