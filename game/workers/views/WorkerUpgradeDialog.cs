using Moonforge.Board;
using Moonforge.Content;
using Moonforge.Engine.Input;
using Moonforge.Production;
using Moonforge.Views;

namespace Moonforge.Workers;

/// <summary>What somebody has learned, shown at the workshop itself. A press ends it.</summary>
public sealed class WorkerUpgradeDialog : BaseDialog, IWheel
{
    private const float SCROLL_TIME = 0.33f;
    private const float PAUSE = 0.2f;
    private const float SHOW_TIME = 1.1f;
    private const float FADE_TIME = 0.2f;

    /// <summary>Rays behind the workshop.</summary>
    public SceneObject? pfxContainer;

    private BaseInvestmentLocator? m_locator;

    /// <summary>Puts the board where the player had it; none while it is still there.</summary>
    private Action? m_lookAway;

    public WorkerConfig? workerConfig { get; private set; }

    public void Populate(WorkerConfig? workerConfig)
    {
        this.workerConfig = workerConfig;
        WorkerManager.instance.SetWorkerUnlockUpgradeTriggerSource(nameof(WorkerUpgradeDialog), setScreenSource: false);
        pfxContainer?.SetActive(false);
        StartSteps(ShowWorkerUpgradeInfo());
    }

    /// <summary>Whoever goes on playing meanwhile has seen enough. Where the board has moved, he may mean something else.</summary>
    public void OnTap()
    {
        var hasMoved = m_lookAway != null;
        WorkerManager.instance.SkipUpgrades();
        Close(skipTween: true);
        if (ViewManager.instance.activeDialog == null && !(hasMoved && ViewManager.instance.GetGameboardPanel()!.isPointerOnBoard))
            Pointer.PassOnPress();
    }

    /// <summary>Whoever scrolls on is left where he goes.</summary>
    void IWheel.OnWheel(PointerEvent pointer)
    {
        m_lookAway = null;
        WorkerManager.instance.SkipUpgrades();
        Close(skipTween: true);
        ViewManager.instance.GetGameboardPanel()?.ScrollOn(pointer);
    }

    /// <summary>Cut short, the show would go on for a moment after its end, and raise the workshop for good.</summary>
    protected override void BeginClosing(bool skipTween)
    {
        StopSteps();
        if (skipTween)
            CloseNow();
        else
            ComicFadeOutAnimation(FADE_TIME, 0, CloseNow);
    }

    /// <summary>Whatever cuts it short, the workshop goes back to the board. Where somebody can be hired now, the player stays.</summary>
    protected override void OnClosed()
    {
        if (m_locator.Exists())
            m_locator.DisplayOnGameBoard();
        if (!InvestmentManager.instance.CanUnlockAutomation(m_locator?.investmentConfig?.name))
            m_lookAway?.Invoke();
        base.OnClosed();
    }

    private IEnumerator<Wait> ShowWorkerUpgradeInfo()
    {
        var investmentName = WorkerManager.instance.GetAssignedInvestmentName(workerConfig?.name);
        m_locator = ViewManager.instance.GetGameboard()?.GetInvestmentLocatorByName(investmentName);
        var panel = ViewManager.instance.GetGameboardPanel()!;
        if (m_locator != null)
            yield return Wait.Seconds(PAUSE);
        // The board may be on its way back from somebody else's workshop.
        yield return Wait.Until(() => !panel.animatingScroll);
        if (m_locator == null || panel.isPlayerScrolling)
        {
            Close(skipTween: true);
            yield break;
        }
        m_lookAway = panel.LookAtInvestment(investmentName!);
        yield return Wait.Seconds(SCROLL_TIME);
        // Not before it is in its place, or it would pass over the counters.
        m_locator.DisplayInDialog();
        pfxContainer?.Position = m_locator.Object.Position;
        pfxContainer?.SetActive(true);
        AudioManager.instance.PlayEffect("Worker_Upgrade");
        // On the board it goes on for a while, in nobody's way.
        m_locator.StartSteps(m_locator.ShowWorkerUpgradeInfo(workerConfig));
        yield return Wait.Seconds(SHOW_TIME);
        Close();
    }
}
