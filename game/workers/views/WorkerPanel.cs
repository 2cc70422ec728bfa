using Halvix;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Engine.Values;
using Moonforge.Hud;

namespace Moonforge.Workers;

/// <summary>A worker as a card: who it is, what they bring to their workshop, and how far it is to the next level.</summary>
public sealed class WorkerPanel : BaseBehaviour
{
    private const int NO_OVERRIDE = -1;

    public Image? rarityBackgroundImage;
    public Image? rarityLargeBackgroundImage;
    public Image? rarityLevelContainer;
    public Image? rarityRibbon;
    public Label? rarityText;
    public Image? iconImage;
    public Label? nameText;
    public Label? levelText;
    public Image? investmentIcon;
    public Label? investmentText;
    public Label? currentBonusText;
    public Label? nextBonusText;
    public ProgressBarBehaviour? progressBar;
    public Label? progressBarText;

    /// <summary>Round the level while the workshop can't run by itself before this one has learned more.</summary>
    public SceneObject? levelStarPulse;

    /// <summary>For those who are not in town yet.</summary>
    public SceneObject? bonusOverlay;
    public Image? tintOverlayImage;

    /// <summary>For those who can be trained now.</summary>
    public SceneObject? readyLight;
    public SceneObject? readyMark;
    public SceneObject? newImage;
    public Label? newText;

    private int m_overrideProgressBarValue = NO_OVERRIDE;

    public WorkerConfig? workerConfig { get; private set; }

    private static WorkerManager workers => WorkerManager.instance;

    public void Populate(WorkerConfig workerConfig)
    {
        this.workerConfig = workerConfig;
        var (texts, sprites) = (LocalizationManager.instance, SpriteManager.instance);
        var rarity = workerConfig.rarity.ToString();
        rarityBackgroundImage?.Sprite = sprites.LoadPrefixedSpriteForCurrentGameMode("WorkerRarityIcon_", rarity);
        rarityLargeBackgroundImage?.Sprite = sprites.LoadPrefixedSpriteForCurrentGameMode("WorkerRarityLarge_", rarity);
        rarityLevelContainer?.Sprite = sprites.LoadPrefixedSpriteForCurrentGameMode("WorkerRarityLevelIcon_", rarity);
        rarityRibbon?.Sprite = sprites.LoadPrefixedSprite("ShopItemBanner_", rarity);
        rarityText?.Text = workerConfig.LocalizeRarity(includeColor: false);
        iconImage?.Sprite = workerConfig.LoadIcon(workerConfig.gameMode) ?? iconImage.Sprite;
        nameText?.Text = workerConfig.LocalizeName();
        var investmentName = workers.GetAssignedInvestmentName(workerConfig.name);
        investmentIcon?.Sprite = sprites.LoadPrefixedSprite("InvestmentIcon_", investmentName);
        investmentText?.Text = texts.GetPrefixedText("InvestmentName_", investmentName);
        newText?.Text = texts.GetPrefixedText("InfoMessage_", "RewardsConfirmDialog_NewCharacter");
        SetNewImageVisible(false);
        Refresh();
    }

    /// <summary>Shows the worker as they are now.</summary>
    public void Refresh()
    {
        if (workerConfig == null)
            return;
        var level = workers.GetWorkerLevel(workerConfig.name);
        levelText?.Text = level.ToString();
        var shownLevel = Math.Max(1, level);
        currentBonusText?.Text = LocalizeBonus(shownLevel);
        nextBonusText?.Text = LocalizeBonus(Math.Max(shownLevel, Math.Min(shownLevel + 1, workers.GetLevelCap())));
        bonusOverlay?.SetActive(level == 0);
        DisplayOverlay(workers.GetCumulativeWorkerCards(workerConfig.name) == 0);
        levelStarPulse?.SetActive(workers.GetWorkerAutomationLevel(workerConfig.name) > level);
        RefreshProgressBar(tweenValue: false);
    }

    public void RefreshProgressBar(bool tweenValue)
    {
        if (workerConfig == null)
            return;
        var canLevelUp = workers.CanLevelUpWorker(workerConfig);
        readyLight?.SetActive(canLevelUp);
        readyMark?.SetActive(canLevelUp);
        if (!progressBar.Exists())
            return;
        if (workers.IsLevelMaxed(workerConfig.name))
        {
            progressBar.label = null;
            progressBarText?.Text = LocalizationManager.instance.GetText("WorkerProgress_Max");
            progressBar.maxValue = progressBar.currentValue = 1;
            return;
        }
        progressBar.label = progressBarText;
        progressBar.maxValue = workers.GetCardCost(workers.GetWorkerLevel(workerConfig.name) + 1);
        var cards = m_overrideProgressBarValue == NO_OVERRIDE ? workers.GetWorkerCards(workerConfig.name) : m_overrideProgressBarValue;
        if (tweenValue)
            progressBar.tweenValue = cards;
        else
            progressBar.currentValue = cards;
    }

    /// <summary>Shows other cards than there are, so that new ones can be counted.</summary>
    public void SetOverrideProgressBarValue(int value, bool tweenValue)
    {
        m_overrideProgressBarValue = value;
        RefreshProgressBar(tweenValue);
    }

    public void RestoreProgressBarValue(bool tweenValue) => SetOverrideProgressBarValue(NO_OVERRIDE, tweenValue);

    /// <summary>Darkens the card of somebody whom the player doesn't have.</summary>
    public void DisplayOverlay(bool display)
    {
        SetColor(tintOverlayImage, Color.Black.WithAlpha(workers.GetLockedWorkerTintAlpha()), suppressDebugLog: true);
        SetActive(tintOverlayImage, display, suppressDebugLog: true);
    }

    public void SetNewImageVisible(bool visible) => newImage?.SetActive(visible);

    protected override void OnCreated()
    {
        WorkerManager.workerCardModifiedEvent += OnWorkerCardModified;
        WorkerManager.workerLevelUpEvent += OnWorkerLevelUp;
    }

    protected override void OnDestroyed()
    {
        WorkerManager.workerCardModifiedEvent -= OnWorkerCardModified;
        WorkerManager.workerLevelUpEvent -= OnWorkerLevelUp;
    }

    private void OnWorkerCardModified(string workerName, int currentAmount)
    {
        if (workerName == workerConfig?.name)
            RefreshProgressBar(tweenValue: true);
    }

    private void OnWorkerLevelUp(string workerName, int currentAmount)
    {
        if (workerName == workerConfig?.name)
            Refresh();
    }

    private string LocalizeBonus(int level) =>
        StringUtil.Abbreviate(workers.GetInvestmentProductionMultiplier(workerConfig!.rarity, level), 3, true) + "x";
}
