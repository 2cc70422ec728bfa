using System.Numerics;
using Halvix;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Engine.Values;
using Moonforge.Hud;
using Moonforge.Production;

namespace Moonforge.Workers;

/// <summary>The card of a worker, wherever somebody is shown. A template has as many of the parts as it has room for.</summary>
public sealed class WorkerPanel : BaseBehaviour
{
    private const int NO_OVERRIDE = -1;
    private const float HOP = 16;
    private const float HOP_TIME = 0.14f;
    private const float GLEAM_TIME = 0.7f;

    public Image? rarityBackgroundImage;
    public Image? rarityLargeBackgroundImage;
    public Image? rarityLevelContainer;
    public Image? rarityColorImage;
    public Image? rarityRibbon;
    public Label? rarityText;
    public Image? iconImage;

    /// <summary>In place of the icon where somebody is seen from near by, and moves.</summary>
    public Figure? portrait;

    public Image? cardsIcon;
    public Label? nameText;
    public Label? levelText;
    public Image? investmentIcon;
    public Label? investmentText;
    public SceneObject? levelStarPulse;
    public ProgressBarBehaviour? progressBar;
    public Label? progressBarText;
    public Color progressBarTextUnfilledColor = Color.White;
    public Color progressBarTextFilledColor = Color.White;
    public Color progressBarTextMaxColor = Color.White;
    public Label? currentBonusText;
    public Label? nextBonusText;
    public SceneObject? bonusOverlay;
    public SceneObject? newImage;
    public Image? tintOverlayImage;
    public Image? rays;

    /// <summary>Shown on whoever can be trained now.</summary>
    public SceneObject? readyLight;
    public SceneObject? readyMark;

    private int m_overrideProgressBarValue = NO_OVERRIDE;

    public WorkerConfig? workerConfig { get; private set; }

    private static WorkerManager workers => WorkerManager.instance;

    public void Populate(WorkerConfig? workerConfig)
    {
        this.workerConfig = workerConfig;
        m_overrideProgressBarValue = NO_OVERRIDE;
        if (workerConfig == null)
            return;
        ShowRarity(workerConfig);
        if (workerConfig.LoadIcon(workerConfig.gameMode) is { } icon)
        {
            iconImage?.Sprite = icon;
            portrait?.Picture = icon;
        }
        nameText?.Text = workerConfig.LocalizeName();
        var investmentName = workers.GetAssignedInvestmentName(workerConfig.name);
        investmentIcon?.Sprite = SpriteManager.instance.LoadPrefixedSprite("InvestmentIcon_", investmentName);
        investmentText?.Text = InvestmentManager.instance.GetLocalizedName(investmentName);
        newImage?.SetActive(false);
        Refresh();
    }

    public void Refresh()
    {
        if (workerConfig == null)
            return;
        var name = workerConfig.name;
        var level = workers.GetWorkerLevel(name);
        var shownLevel = Math.Max(1, level);
        levelText?.Text = level.ToString();
        RefreshProgressBar(tweenValue: false);
        currentBonusText?.Text = DescribeBonus(shownLevel);
        nextBonusText?.Text = DescribeBonus(level < workers.GetLevelCap() ? level + 1 : shownLevel);
        bonusOverlay?.SetActive(level == 0);
        DisplayOverlay(workers.GetCumulativeWorkerCards(name) == 0);
        // The crater asks for more than this one has learned.
        SetLevelStarPulseVisible(workers.GetWorkerAutomationLevel(name) > level);
        RefreshReadiness();
    }

    public void RefreshProgressBar(bool tweenValue)
    {
        if (workerConfig == null || !progressBar.Exists())
            return;
        var level = workers.GetWorkerLevel(workerConfig.name);
        if (level >= workers.GetLevelCap())
        {
            (progressBar.maxValue, progressBar.currentValue) = (1, 1);
            progressBarText?.Text = LocalizationManager.instance.GetText("WorkerProgress_Max");
            progressBarText?.Color = progressBarTextMaxColor;
            return;
        }
        var cost = workers.GetCardCost(level + 1);
        var value = m_overrideProgressBarValue >= 0 ? m_overrideProgressBarValue : workers.GetWorkerCards(workerConfig.name);
        progressBar.maxValue = cost;
        if (tweenValue)
            progressBar.tweenValue = value;
        else
            progressBar.currentValue = value;
        progressBarText?.Text = $"{value}/{cost}";
        progressBarText?.Color = value < cost ? progressBarTextUnfilledColor : progressBarTextFilledColor;
    }

    /// <summary>Shows another number of cards than there are, so that new ones can be counted.</summary>
    public void SetOverrideProgressBarValue(int value, bool tweenValue)
    {
        m_overrideProgressBarValue = value;
        RefreshProgressBar(tweenValue);
    }

    public void RestoreProgressBarValue(bool tweenValue) => SetOverrideProgressBarValue(NO_OVERRIDE, tweenValue);

    public void DisplayOverlay(bool display) => tintOverlayImage?.Object.SetActive(display);

    public void SetLevelStarPulseVisible(bool visible) => levelStarPulse?.SetActive(visible);

    public void SetNewImageVisible(bool visible) => newImage?.SetActive(visible);

    /// <summary>The arrow of whoever can be trained hops, and a legendary frame gleams; false for all others.</summary>
    public bool AskForLook()
    {
        if (readyMark is { ActiveSelf: true })
            Tween.MoveAnchored(readyMark, readyMark.AnchoredPosition + new Vector2(0, HOP), HOP_TIME).Repeat(2, comesBack: true);
        else if (workerConfig?.rarity == WorkerRarity.Legendary && workers.GetWorkerLevel(workerConfig.name) > 0)
            Tween.Value(Object, 0, 1, GLEAM_TIME, Gleam);
        else
            return false;
        return true;
    }

    /// <summary>Lets somebody who is seen from near by be glad.</summary>
    public void Cheer() => portrait?.GetComponent<Animator>()?.SetTrigger("Cheer");

    protected override void OnCreated()
    {
        WorkerManager.workerCardModifiedEvent += OnWorkerCardModified;
        WorkerManager.workerLevelUpEvent += OnWorkerLevelUp;
        ResourceManager.resourceAmountModifiedEvent += OnResourceAmountModified;
    }

    protected override void OnDestroyed()
    {
        WorkerManager.workerCardModifiedEvent -= OnWorkerCardModified;
        WorkerManager.workerLevelUpEvent -= OnWorkerLevelUp;
        ResourceManager.resourceAmountModifiedEvent -= OnResourceAmountModified;
    }

    private void ShowRarity(WorkerConfig worker)
    {
        var sprites = SpriteManager.instance;
        var rarity = worker.rarity.ToString();
        SetRaritySprite(rarityBackgroundImage, "WorkerRarityIcon_");
        SetRaritySprite(rarityLevelContainer, "WorkerRarityLevelIcon_");
        SetRaritySprite(rarityLargeBackgroundImage, "WorkerRarityLarge_");
        SetRaritySprite(rarityRibbon, "WorkerRarityRibbon_");
        SetRaritySprite(cardsIcon, "Polaroid_");
        rarityColorImage?.Color = workers.GetRarityColor(worker.rarity);
        rays?.Color = workers.GetRarityColor(worker.rarity).WithAlpha(rays.Color.A);
        rarityText?.Text = workers.LocalizeRarity(worker.rarity, includeColor: false);

        void SetRaritySprite(Image? image, string prefix)
        {
            if (image != null)
                image.Sprite = sprites.LoadPrefixedSprite(prefix, rarity) ?? image.Sprite;
        }
    }

    private void RefreshReadiness()
    {
        var isReady = workers.CanLevelUpWorker(workerConfig);
        readyLight?.SetActive(isReady);
        readyMark?.SetActive(isReady);
    }

    /// <summary>From beyond one side to beyond the other.</summary>
    private void Gleam(float place)
    {
        if (!rarityBackgroundImage.Exists())
            return;
        rarityBackgroundImage.Shine = place < 1 ? 1 : 0;
        rarityBackgroundImage.ShinePosition = place * 1.6f - 0.3f;
    }

    private string DescribeBonus(int level) =>
        StringUtil.Abbreviate(workers.GetInvestmentProductionMultiplier(workerConfig!.rarity, level), 3, true) + "x";

    private void OnWorkerCardModified(string workerName, int currentAmount)
    {
        if (workerName != workerConfig?.name)
            return;
        RefreshProgressBar(tweenValue: true);
        RefreshReadiness();
    }

    private void OnWorkerLevelUp(string workerName, int level)
    {
        if (workerName != workerConfig?.name)
            return;
        Refresh();
        Cheer();
        if (progressBar is { currentValue: var cards } && cards < progressBar.maxValue)
            (progressBar.currentValue, progressBar.tweenValue) = (progressBar.maxValue, cards);
    }

    private void OnResourceAmountModified(string resourceName, double delta)
    {
        if (resourceName == ResourceName.WORKERS)
            RefreshReadiness();
    }
}
