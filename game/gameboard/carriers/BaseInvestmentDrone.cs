using Halvix;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Animation;
using Moonforge.Hud;
using Moonforge.Production;

namespace Moonforge.Board;

/// <summary>Carries the goods of a building from one place to another, in trips that a tap or the building itself asks for.</summary>
public abstract class BaseInvestmentDrone : BaseBehaviour, IAssetPoolable
{
    /// <summary>Seconds between the starts of a building's carriers.</summary>
    public const float TRIGGER_DELAY = 0.5f;

    public SceneObject? scaleContainer;
    public Animator? spriteAnimator;
    public IconAndAmountBehaviour? stashAmountLabel;
    public ProgressBarBehaviour? storageProgressBar;
    public SceneObject? storageProgressBarContainer;

    /// <summary>Where a tutorial points.</summary>
    public SceneObject? tutorialPointerTarget;

    /// <summary>Show how full the carrier is.</summary>
    public List<AmountVisualizationBehaviour> amountVisualizations = [];

    /// <summary>Moves it at the buildings that want another way of walking.</summary>
    public AnimatorTable? alternateController;

    private string? m_assetName;
    private float? m_startDelay;

    public InvestmentConfig? investmentConfig { get; private set; }

    public BaseInvestmentLocator? investmentLocator { get; private set; }

    /// <summary>What it has with it.</summary>
    public double stashAmount { get; private set; }

    /// <summary>A trip was asked for and hasn't ended.</summary>
    public bool triggered { get; private set; }

    protected Gameboard? gameboard => investmentLocator?.gameboard;

    /// <summary>Where its goods wait when it isn't there to carry them.</summary>
    protected virtual BaseInvestmentLocator? store => investmentLocator;

    /// <summary>What runs by itself isn't heard.</summary>
    protected bool isAutomated => InvestmentManager.instance.IsAutomationUnlocked(investmentConfig?.name);

    /// <summary>In seconds.</summary>
    protected float moveTime => InvestmentManager.instance.GetDroneMoveTime(investmentConfig?.name);

    public virtual void Populate(BaseInvestmentLocator investmentLocator, int droneIndex, InvestmentConfig investmentConfig)
    {
        this.investmentLocator = investmentLocator;
        this.investmentConfig = investmentConfig;
        Object.Name = $"{GetType().Name}{droneIndex + 1}";
        if (investmentConfig.alternateAnimation && alternateController != null)
            spriteAnimator?.Table = alternateController;
        amountVisualizations.ForEach(visualization => visualization.Populate());
        ResetTrip();
    }

    /// <summary>Would go, but there is nothing to fetch.</summary>
    public virtual bool isWaitingForGoods => false;

    public bool IsIdle() => !triggered;

    /// <summary>Asks for a trip, after some seconds. One at a time is enough.</summary>
    public void Trigger(float delay)
    {
        if (triggered || !Object.ActiveInTree)
            return;
        triggered = true;
        m_startDelay = delay;
    }

    public void OnClick() => investmentLocator?.TryTriggerDrones();

    /// <summary>Back to where it began, with nothing: whatever it was about to do is off.</summary>
    public virtual void ResetTrip()
    {
        triggered = false;
        m_startDelay = null;
        ResetStash();
    }

    public void ModifyStash(double delta)
    {
        stashAmount += delta;
        RefreshStash();
    }

    public void ResetStash() => ModifyStash(-stashAmount);

    /// <summary>Nothing of a trip is saved, so the goods are put down before the town is.</summary>
    public void ReturnGoods()
    {
        if (stashAmount <= 0)
            return;
        store?.ModifyStorage(stashAmount);
        ResetStash();
    }

    public double GetMaxCapacity() => investmentLocator?.GetCurrentCapacity() ?? 0;

    public void SetVisible(bool visible)
    {
        scaleContainer?.SetActive(visible);
        stashAmountLabel?.Object.SetActive(visible);
    }

    void IAssetPoolable.AssetPoolAwake() => m_assetName = Object.Name;

    void IAssetPoolable.AssetPoolStart() { }

    /// <summary>The pool knows it by its own name.</summary>
    void IAssetPoolable.AssetPoolRelease() => Object.Name = m_assetName ?? Object.Name;

    protected override void OnUpdate()
    {
        if (investmentLocator?.populated != true || !GameManager.IsReady() || GameManager.quitting)
            return;
        if (m_startDelay == null)
        {
            Work(Clock.DeltaTime);
            return;
        }
        m_startDelay -= Clock.DeltaTime;
        if (m_startDelay > 0)
            return;
        m_startDelay = null;
        ChangeState();
    }

    /// <summary>Each frame of a trip.</summary>
    protected abstract void Work(float seconds);

    /// <summary>Goes on to the next part of the trip.</summary>
    protected abstract void ChangeState();

    protected void EndTrip() => triggered = false;

    /// <summary>Shows what it has with it.</summary>
    protected virtual void RefreshStash()
    {
        stashAmountLabel?.RefreshAmount(stashAmount, 0);
        var capacity = GetMaxCapacity();
        if (capacity <= 0)
            return;
        var share = ConvertUtil.ToSingle(stashAmount / capacity);
        amountVisualizations.ForEach(visualization => visualization.RefreshPercentage(share));
        if (!storageProgressBar.Exists())
            return;
        storageProgressBar.maxValue = capacity;
        storageProgressBar.tweenValue = stashAmount;
    }
}
