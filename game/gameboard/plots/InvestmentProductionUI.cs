using Halvix;
using Moonforge.Content;
using Moonforge.Economy;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Text;
using Moonforge.Hud;
using Moonforge.Production;
using Moonforge.Views;
using Moonforge.Workers;

namespace Moonforge.Board;

/// <summary>The ring beside a building: how far its work has come, and that it waits for a tap.</summary>
public sealed class InvestmentProductionUI : BaseViewBehaviour
{
    private const float WORKER_INFO_TIME = 3.5f;

    public RadialProgressBarBehaviour? radialProgressBar;
    public Label? progressInfoText;
    public Animator? capacityMultiplerAnimator;
    public Label? capacityMultiplerText;
    public Animator? productionFillerStateAnimator;
    public Animator? workerUpgradeInfoAnimator;
    public SceneObject? tutorialPointerTarget;
    public SceneObject? readyToCollectPfx;
    public float generatorFillSmoothTime = 0.05f;
    public float collectorFillSmoothTime = 0.05f;
    public float sellerFillSmoothTime = 0.05f;

    private Action? m_onClick;
    private bool m_updateAnimationStateOnRefresh;
    private bool m_overflow;
    private (InvestmentGeneratorState State, bool IsAutomated, double Capacity)? m_shownInfo;

    public InvestmentConfig? investmentConfig { get; private set; }

    public void Populate(InvestmentConfig? config, Action? onClick)
    {
        m_onClick = onClick;
        investmentConfig = config;
        if (radialProgressBar.Exists())
            PopulateBar(radialProgressBar);
        Refresh();
    }

    /// <summary>Each frame of the building's place.</summary>
    public void Refresh()
    {
        if (investmentConfig == null)
            return;
        if (radialProgressBar.Exists())
        {
            var isShown = InvestmentProductionUIHelper.CanDisplayRadialProgress(investmentConfig);
            SetActive(isShown);
            if (isShown)
            {
                UpdateInfoText();
                UpdateFiller(radialProgressBar);
                UpdateReadyToCollectPfx();
                productionFillerStateAnimator?.SetBool("Idle", InvestmentProductionUIHelper.IsWaitingForGoods(investmentConfig));
            }
            else
            {
                radialProgressBar.currentValue = radialProgressBar.minValue;
            }
        }
        if (m_updateAnimationStateOnRefresh)
            AnimateCollectionState(investmentConfig.name);
        m_updateAnimationStateOnRefresh = false;
    }

    public void AnimateCollectionState(string? investmentName)
    {
        if (!string.IsNullOrEmpty(investmentName) && investmentName == investmentConfig?.name)
            productionFillerStateAnimator?.SetInteger("State", InvestmentProductionUIHelper.GetAnimationStateForRadialProgress(investmentConfig));
    }

    /// <summary>Tells for a while how many times as much there is now.</summary>
    public void ShowMultiplierInfo(double multiplierValue)
    {
        if (!capacityMultiplerAnimator.Exists())
            return;
        if (multiplierValue > 1)
        {
            capacityMultiplerText?.Text = LocalizationManager.instance.GetText("InvestmentMultiplierAmount", new Dictionary<string, string>
            {
                ["amount"] = StringUtil.Abbreviate(multiplierValue, 3, true),
            });
        }
        capacityMultiplerAnimator.SetTrigger("Reveal");
    }

    /// <summary>Shows what somebody's new level brings, for a while.</summary>
    public IEnumerator<Wait> ShowWorkerUpgradeInfo(WorkerConfig? workerConfig)
    {
        if (workerConfig != null)
        {
            productionFillerStateAnimator?.SetInteger("State", 0);
            var level = Math.Max(1, WorkerManager.instance.GetWorkerLevel(workerConfig.name));
            ShowMultiplierInfo(WorkerManager.instance.GetInvestmentProductionMultiplier(workerConfig.rarity, level));
            workerUpgradeInfoAnimator?.SetTrigger("Show");
            yield return Wait.Seconds(WORKER_INFO_TIME);
            AnimateCollectionState(investmentConfig?.name);
        }
        yield return Wait.NextFrame;
    }

    public void OnClick() => m_onClick?.Invoke();

    protected override void OnCreated()
    {
        InvestmentManager.investmentPurchasedEvent += OnInvestmentPurchaseRankUp;
        InvestmentManager.investmentStateModifiedEvent += OnInvestmentStateChange;
        InvestmentManager.investmentAutomationUnlockedEvent += AnimateCollectionState;
        InvestmentManager.onInvestmentAccelerateProductionByTimePeriod += OnInvestmentAccelerateProductionByTimePeriod;
    }

    protected override void OnEnabled() => m_updateAnimationStateOnRefresh = true;

    protected override void OnDestroyed()
    {
        InvestmentManager.investmentPurchasedEvent -= OnInvestmentPurchaseRankUp;
        InvestmentManager.investmentStateModifiedEvent -= OnInvestmentStateChange;
        InvestmentManager.investmentAutomationUnlockedEvent -= AnimateCollectionState;
        InvestmentManager.onInvestmentAccelerateProductionByTimePeriod -= OnInvestmentAccelerateProductionByTimePeriod;
    }

    private void PopulateBar(RadialProgressBarBehaviour bar)
    {
        if (investmentConfig == null)
        {
            Log.Warning($"Cannot set {nameof(radialProgressBar)}; config is not set", this);
            return;
        }
        bar.icon?.Sprite = SpriteManager.instance.LoadPrefixedSprite("InvestmentIcon_", investmentConfig.name);
        bar.minValue = 0;
        bar.maxValue = 1;
        bar.currentValue = 0;
        bar.smoothTime = investmentConfig.type switch
        {
            InvestmentType.Generator => generatorFillSmoothTime,
            InvestmentType.Collector => collectorFillSmoothTime,
            InvestmentType.Seller => sellerFillSmoothTime,
            _ => bar.smoothTime,
        };
        AnimateCollectionState(investmentConfig.name);
    }

    /// <summary>Anew only when it says something else.</summary>
    private void UpdateInfoText()
    {
        var name = investmentConfig!.name;
        var shown = (
            InvestmentManager.instance.GetInvestmentGeneratorState(name),
            InvestmentManager.instance.IsAutomationUnlocked(name),
            InvestmentManager.instance.GetInvestmentCurrentCapacity(name));
        if (shown == m_shownInfo)
            return;
        m_shownInfo = shown;
        progressInfoText?.Text = InvestmentProductionUIHelper.GetInfoText(investmentConfig) ?? "";
    }

    private void UpdateFiller(RadialProgressBarBehaviour bar)
    {
        bar.ChangeFillDirection(InvestmentProductionUIHelper.IsFillClockWise(investmentConfig));
        var maxValue = InvestmentProductionUIHelper.GetRadialProgressBarMaxValue(investmentConfig);
        bar.maxValue = maxValue;
        var value = InvestmentProductionUIHelper.GetRadialProgressBarUpdateValue(investmentConfig, maxValue, bar.minValue);
        // What is full or empty, or was moved on by more than a cycle, is there at once.
        if (value > 0 && value < maxValue && !m_overflow)
            bar.tweenValue = value;
        else
            bar.currentValue = value;
        m_overflow = false;
    }

    private void UpdateReadyToCollectPfx() => readyToCollectPfx?.SetActive(
        investmentConfig!.type == InvestmentType.Generator && InvestmentProductionUIHelper.GetAnimationStateForRadialProgress(investmentConfig) == 1);

    private void OnInvestmentPurchaseRankUp(string investmentName, List<IReward>? rewards, bool rankedUp, bool unlocked)
    {
        if (!rankedUp || investmentName != investmentConfig?.name)
            return;
        if (InvestmentManager.instance.GetCurrentRankMultipliaer(investmentName) is var multiplier and > 1)
            ShowMultiplierInfo(multiplier);
        AnimateCollectionState(investmentName);
    }

    private void OnInvestmentStateChange(string investmentName) =>
        m_updateAnimationStateOnRefresh |= investmentName == investmentConfig?.name;

    private void OnInvestmentAccelerateProductionByTimePeriod(string investmentName) =>
        m_overflow = investmentName == investmentConfig?.name;
}
