using Halvix;
using Moonforge.Content;
using Moonforge.Economy;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Hud;
using Moonforge.Rules;
using Moonforge.Views;

namespace Moonforge.Trophies;

/// <summary>
/// A trophy, a daily task or a quest: what it is about, how far it is, and what its next tier pays. What is paid out in
/// full leaves the list.
/// </summary>
public sealed partial class TrophyCell : BaseCell<ITrophyConfig>, IComparable<TrophyCell>
{
    public Image? trophyIcon;
    public Label? trophyName;
    public Label? trophyDesc;
    public Label? trophyTier;
    public Label? trophyInstructions;
    public BaseProgressBarBehaviour? progressBar;
    public RewardCellLayout? rewardCellLayout;

    /// <summary>Where the dot of a new trophy goes.</summary>
    public SceneObject? notificationContainer;

    /// <summary>Around the tier. A trophy with a single one does without.</summary>
    public SceneObject? tierMark;

    /// <summary>Shown while the pay waits.</summary>
    public List<SceneObject>? readyMarks;

    /// <summary>Shown until then.</summary>
    public List<SceneObject>? waitingMarks;

    public SceneObject? tutorialPointerTarget;

    private string m_name = "";
    private string m_type = "";

    public ITrophyConfig? trophyConfig => data;

    public bool areAllRewardsClaimed { get; private set; }

    public bool hasUnclaimedRewards { get; private set; }

    public bool isCompleted { get; private set; }

    public bool isIncompleteSecret { get; private set; }

    public bool isIncompleteQuest { get; private set; }

    /// <summary>The tier that is paid next.</summary>
    public int activeTier { get; private set; }

    public IObjective? activeObjective { get; private set; }

    public List<IReward> rewards { get; private set; } = [];

    private static TrophyManager trophies => TrophyManager.instance;

    public override void Populate(ITrophyConfig data)
    {
        base.Populate(data);
        (m_name, m_type) = (data.GetName(), data.GetTrophyType());
        activeTier = 0;
        if (trophies.IsNewTrophy(m_name))
        {
            NotificationDotUtil.SetNotificationDotVisibility(notificationContainer, true, NotificationDotUtil.RED_DOT);
            trophies.SetNewTrophy(m_name, false);
        }
        progressBar?.textFormatter = QuestTextFormater;
        Refresh();
    }

    public override void Refresh()
    {
        if (data == null)
            return;
        areAllRewardsClaimed = trophies.AreAllRewardsClaimed(m_name, m_type);
        hasUnclaimedRewards = trophies.HasUnclaimedRewards(m_name, m_type);
        isCompleted = trophies.IsCompleted(m_name, m_type);
        var wasSecret = isIncompleteSecret;
        isIncompleteSecret = data.IsSecret() && !isCompleted;
        isIncompleteQuest = m_type == TrophyType.QUEST && !isCompleted;
        var tier = Math.Min(trophies.GetClaimedTier(m_name, m_type) + 1, data.GetMaxTier());
        var isNew = activeTier == 0;
        if (tier != activeTier)
            BeginTier(tier);
        else if (isIncompleteSecret != wasSecret)
            RefreshInfoContainer();
        RefreshPlace(isNew);
        RefreshProgressBar();
        RefreshCollectContainer();
        readyMarks?.ForEach(mark => mark.SetActive(hasUnclaimedRewards));
        waitingMarks?.ForEach(mark => mark.SetActive(!hasUnclaimedRewards));
    }

    public void RefreshInfoContainer()
    {
        trophyIcon?.Sprite = isIncompleteSecret
            ? SpriteManager.instance.LoadPrefixedSprite("", "SecretIcon")
            : trophies.GetTrophyIconSprite(m_name, activeTier);
        trophyName?.Text = trophies.LocalizeTrophyName(m_name, activeTier);
        trophyDesc?.Text = isIncompleteSecret
            ? LocalizationManager.instance.GetPrefixedText("TrophyCell_", "Description_SecretUpgrade")
            : trophies.LocalizeTrophyDescription(m_name, activeTier);
        var quest = data as BaseQuestTrophyConfig;
        trophyInstructions?.Object.SetActive(quest != null);
        trophyInstructions?.Text = quest?.LocalizeInstructions();
        trophyTier?.Object.SetActive(!isIncompleteSecret);
        trophyTier?.Text = $"{activeTier}/{data?.GetMaxTier()}";
        tierMark?.SetActive(!isIncompleteSecret && data?.GetMaxTier() > 1);
    }

    public void RefreshProgressBar()
    {
        if (!progressBar.Exists())
            return;
        progressBar.ShowProgress(!isIncompleteSecret);
        if (isIncompleteSecret || activeObjective == null)
            return;
        progressBar.maxValue = activeObjective.GetRequiredAmount();
        progressBar.currentValue = areAllRewardsClaimed ? progressBar.maxValue : activeObjective.GetCurrentAmount();
    }

    /// <summary>How far it is, as the bar says it: in percent, or as two amounts.</summary>
    public string QuestTextFormater(BaseProgressBarBehaviour? progressBar)
    {
        if (!progressBar.Exists() || activeObjective == null)
            return "";
        var required = activeObjective.GetRequiredAmount();
        var current = activeObjective.GetCurrentAmount();
        if (progressBar.percentProgress)
        {
            var percent = required > 0 ? current / required * 100 : 0;
            return StringUtil.FormatPercent(progressBar.wholeNumbers ? Math.Floor(percent) : percent, addSignPrefix: false);
        }
        if (areAllRewardsClaimed || (progressBar.clampToMaxValue && current > required))
            current = required;
        return $"{Format(current)} / {Format(required)}";
    }

    /// <summary>Time is read as time.</summary>
    private string Format(double amount) => activeObjective is StatisticObjective { name: StatisticName.GAME_TIME }
        ? LocalizationManager.instance.FormatTime((int)amount, numSignificantUnits: 1)
        : StringUtil.Abbreviate(amount);

    private void BeginTier(int tier)
    {
        activeTier = tier;
        activeObjective = trophies.GetTrophyObjective(m_name, tier);
        rewards = m_type == TrophyType.QUEST
            ? QuestRewardUtil.GetDisplayRewards(m_name)
            : trophies.GetTrophyTierRewards(data, tier) ?? [];
        rewardCellLayout?.PopulateCells(rewards, sort: false);
        RefreshInfoContainer();
    }
}
