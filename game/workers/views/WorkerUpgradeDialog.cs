using Moonforge.Board;
using Moonforge.Content;
using Moonforge.Views;

namespace Moonforge.Workers;

/// <summary>What somebody has learned, shown at the workshop itself. A press ends it.</summary>
public sealed class WorkerUpgradeDialog : BaseDialog
{
    private const float SCROLL_TIME = 0.33f;
    private const float PAUSE = 0.5f;
    private const float FADE_TIME = 0.2f;

    /// <summary>Rays behind the workshop.</summary>
    public SceneObject? pfxContainer;

    private BaseInvestmentLocator? m_locator;

    public WorkerConfig? workerConfig { get; private set; }

    public void Populate(WorkerConfig? workerConfig)
    {
        this.workerConfig = workerConfig;
        WorkerManager.instance.SetWorkerUnlockUpgradeTriggerSource(nameof(WorkerUpgradeDialog), setScreenSource: false);
        StartSteps(ShowWorkerUpgradeInfo());
    }

    public void OnTap() => Close();

    /// <summary>Another dialog that covered it has ended the show: it begins anew.</summary>
    protected override void OnOpened()
    {
        base.OnOpened();
        if (workerConfig != null)
            StartSteps(ShowWorkerUpgradeInfo());
    }

    /// <summary>The workshop would lie above the dialog that covers this one.</summary>
    protected override void OnHidden()
    {
        LowerWorkshop();
        base.OnHidden();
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

    /// <summary>Whatever cuts it short, the workshop goes back to the board.</summary>
    protected override void OnClosed()
    {
        LowerWorkshop();
        base.OnClosed();
    }

    private void LowerWorkshop()
    {
        if (m_locator.Exists())
            m_locator.DisplayOnGameBoard();
    }

    private IEnumerator<Wait> ShowWorkerUpgradeInfo()
    {
        pfxContainer?.SetActive(false);
        var investmentName = WorkerManager.instance.GetAssignedInvestmentName(workerConfig?.name);
        m_locator = ViewManager.instance.GetGameboard()?.GetInvestmentLocatorByName(investmentName);
        if (m_locator == null)
        {
            Close(skipTween: true);
            yield break;
        }
        yield return Wait.Seconds(PAUSE);
        ViewManager.instance.GetGameboardPanel()!.ScrollToInvestment(investmentName!);
        yield return Wait.Seconds(SCROLL_TIME);
        // Not before it is in its place, or it would pass over the counters.
        m_locator.DisplayInDialog();
        pfxContainer?.Position = m_locator.Object.Position;
        pfxContainer?.SetActive(true);
        AudioManager.instance.PlayEffect("Worker_Upgrade");
        yield return m_locator.StartSteps(m_locator.ShowWorkerUpgradeInfo(workerConfig));
        yield return Wait.Seconds(PAUSE);
        Close();
    }
}
