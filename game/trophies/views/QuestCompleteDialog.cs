using Halvix;
using Moonforge.Content;
using Moonforge.Engine.Text;
using Moonforge.Hud;
using Moonforge.Prestige;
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
        var others = trophyConfig.GetTrophyType() == TrophyType.QUEST ? PrestigeManager.instance.GetQuestsPaidWith(trophyConfig).Count : 0;
        SetTitleText(others == 0 ? TrophyManager.instance.LocalizeTrophyName(trophyConfig.GetName(), tier) : LocalizationManager.instance.GetText(
            "QuestCompleteDialog_Several", new Dictionary<string, string> { ["count"] = (others + 1).ToString() }));
        trophyCell?.Populate(trophyConfig);
        // What all of them bring together is a surprise.
        SetActive(trophyCell?.rewardCellLayout, others == 0, suppressDebugLog: true);
        ShowLine("QuestLine_" + trophyConfig.GetName());
        if (trophyConfig.GetTrophyType() == TrophyType.QUEST && questChestPrefab.Exists() && prefabHolder.Exists())
            AddChest();
    }

    public void OnCollectClick()
    {
        if (isClosing || m_trophyConfig == null)
            return;
        Close();
        PrestigeManager.instance.ClaimQuests(m_trophyConfig, m_tier);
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
