using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Text;
using Moonforge.Engine.UI;
using Moonforge.Hud;
using Moonforge.Prestige;
using Moonforge.Rules;
using Moonforge.Tutorials;
using Moonforge.Views;

namespace Moonforge.Trophies;

/// <summary>All trophies of a type, with how many of them are done. Of the quests it lists those that are open.</summary>
public sealed class TrophiesPanel : BaseBehaviour
{
    public Button? infoButton;
    public Label? trophyCountText;

    /// <summary>In place of the list once nothing is left in it.</summary>
    public Label? allDoneText;

    public BaseProgressBarBehaviour? countBar;

    /// <summary>A picture for each type, named after it.</summary>
    public SceneObject? headIcons;

    public TrophyCellLayout? trophyCellLayout;

    /// <summary>See <see cref="TrophyType"/>.</summary>
    public string trophyType = "";

    /// <summary>Only these, whatever else there is.</summary>
    private List<ITrophyConfig>? m_givenConfigs;

    private static TrophyManager trophies => TrophyManager.instance;

    public void Populate(string trophyType, List<ITrophyConfig>? trophyConfigs = null)
    {
        // Quests see to themselves. The others are looked at every few seconds, and a full bar would wait for its button.
        if (trophyType != TrophyType.QUEST)
            trophies.UpdateAchievedTiers(trophyType);
        this.trophyType = trophyType;
        m_givenConfigs = trophyConfigs;
        infoButton?.Object.SetActive(LocalizationManager.instance.HasPrefixedText("TrophiesInfo_", trophyType));
        foreach (var icon in headIcons?.Children ?? [])
            icon.SetActive(icon.Name == trophyType);
        RefreshTrophyCount();
        trophyCellLayout?.PopulateCells(trophyConfigs ?? FindConfigs(), sort: true);
        SetText(allDoneText, LocalizationManager.instance.GetPrefixedText("TrophiesPanel_AllDone_", trophyType));
        RefreshAllDoneText();
    }

    public void Refresh()
    {
        RefreshTrophyCount();
        trophyCellLayout?.RefreshCells();
        trophyCellLayout?.SortCells();
        RefreshAllDoneText();
    }

    public void RefreshTrophyCount()
    {
        // Quests count as the lamps do: once they are paid.
        var achieved = trophyType == TrophyType.QUEST
            ? trophies.GetClaimedTrophyCount(trophyType)
            : trophies.GetAchievedTrophyCount(trophyType);
        var max = trophies.GetMaxTrophyCount(trophyType);
        SetText(trophyCountText, LocalizationManager.instance.GetPrefixedText("TrophiesCount_", trophyType, new Dictionary<string, string>
        {
            ["current"] = achieved.ToString(),
            ["max"] = max.ToString(),
        }));
        countBar?.maxValue = trophyType == TrophyType.QUEST ? PrestigeManager.instance.GetActivePrestigeLevelQuestCompletionTarget() : max;
        countBar?.currentValue = achieved;
        // The text above has both numbers of the others.
        countBar?.label?.Object.SetActive(trophyType == TrophyType.QUEST);
    }

    public void OnInfoButtonClick() => DialogHelper.DisplayNarratorAlertDialog(
        LocalizationManager.instance.GetPrefixedText("TrophiesInfo_", trophyType), CommonNarrator.TAVIK_NEUTRAL);

    protected override void OnCreated()
    {
        TrophyManager.trophiesUpdatedEvent += OnTrophiesUpdated;
        TrophyManager.trophyTierClaimedEvent += OnTierClaimed;
        StatisticManager.dailyStatisticsResetEvent += OnNewDay;
    }

    protected override void OnDestroyed()
    {
        TrophyManager.trophiesUpdatedEvent -= OnTrophiesUpdated;
        TrophyManager.trophyTierClaimedEvent -= OnTierClaimed;
        StatisticManager.dailyStatisticsResetEvent -= OnNewDay;
    }

    private void OnTrophiesUpdated(string updatedType)
    {
        if (updatedType == trophyType)
            Refresh();
    }

    /// <summary>It has other tasks.</summary>
    private void OnNewDay()
    {
        if (trophyType == TrophyType.DAILY && m_givenConfigs == null)
            Populate(trophyType);
    }

    /// <summary>With each claimed quest another one begins.</summary>
    private void OnTierClaimed(string trophyName, string claimedType, int tier)
    {
        if (claimedType == TrophyType.QUEST && claimedType == trophyType && m_givenConfigs == null)
            Populate(trophyType);
    }

    private void RefreshAllDoneText() => SetActive(allDoneText, trophyCellLayout?.GetCells().TrueForAll(cell => cell.areAllRewardsClaimed) == true);

    /// <summary>Quests that are not open yet have no record, and making one would begin them.</summary>
    private List<ITrophyConfig>? FindConfigs() => trophyType == TrophyType.QUEST
        ? PrestigeManager.instance.GetCurrentlyDisplayedQuests().ConvertAll(trophies.GetTrophyConfig).OfType<ITrophyConfig>().ToList()
        : trophies.GetTrophyConfigsByType(trophyType)?.FindAll(trophy => trophies.CheckPrerequisitesForTrophy(trophy.GetName()));
}
