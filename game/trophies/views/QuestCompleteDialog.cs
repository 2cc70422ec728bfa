using Halvix;
using Moonforge.Content;
using Moonforge.Engine.Text;
using Moonforge.Hud;
using Moonforge.Views;

namespace Moonforge.Trophies;

/// <summary>A quest is done: here it is celebrated, with the chest that its pay comes in.</summary>
public sealed class QuestCompleteDialog : BaseDialog
{
    public TrophyCell? trophyCell;
    public SceneObject? tutorialPointerTarget;
    public SceneObject? prefabHolder;
    public SceneObject? questChestPrefab;

    /// <summary>Somebody with a word for those quests that have one.</summary>
    public SceneObject? speaker;
    public Label? lineText;

    private SceneObject? m_chest;
    private ITrophyConfig? m_trophyConfig;
    private int m_tier;

    public void Populate(ITrophyConfig trophyConfig, int tier)
    {
        (m_trophyConfig, m_tier) = (trophyConfig, tier);
        SetTitleText(TrophyManager.instance.LocalizeTrophyName(trophyConfig.GetName(), tier));
        trophyCell?.Populate(trophyConfig);
        ShowLine("QuestLine_" + trophyConfig.GetName());
        if (trophyConfig.GetTrophyType() == TrophyType.QUEST && questChestPrefab.Exists() && prefabHolder.Exists())
            AddChest();
    }

    public void OnCollectClick()
    {
        if (isClosing || m_trophyConfig == null)
            return;
        Close();
        TrophyManager.instance.TryClaimTrophy(m_trophyConfig, m_tier, showRewards: true);
        if (m_chest.Exists() && ViewManager.instance.activeDialog is RewardsConfirmDialog reveal)
            reveal.TakeOverChest(m_chest);
    }

    private void ShowLine(string key)
    {
        var hasLine = LocalizationManager.instance.HasText(key);
        speaker?.SetActive(hasLine);
        if (hasLine)
            lineText?.Text = LocalizationManager.instance.GetText(key);
    }

    private void AddChest()
    {
        m_chest = SceneObjectUtil.AddChild(prefabHolder, questChestPrefab);
        m_chest?.GetComponent<AnimationEventHandler>()?.SetCallback(() => AudioManager.instance.PlayEffect("Chest_Drop"));
    }
}
