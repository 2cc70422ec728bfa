using Moonforge.Board;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Platform;
using Moonforge.Production;
using Moonforge.Views;
using Moonforge.Workers;

namespace Moonforge.Hud;

/// <summary>
/// The ways from the board. They stand in a menu that fans out round its button; while it is closed, one of them may stand
/// beside the button because it has something to tell.
/// </summary>
public partial class NavigationBar : BaseBehaviour, IDooberTarget
{
    private const float UPDATE_INTERVAL = 5;

    public MenuNavigationButton? menuButton;
    public WorkerNavigationButton? workerButton;

    private bool m_highlightHighPriorityNavigationButton;
    private float m_intervalTimer;

    /// <summary>A way was chosen.</summary>
    public event Action? navigationBarClickDelegates;

    public List<BaseNavigationButton> navigationButtons { get; private set; } = [];

    public bool IsOpen() => m_isMenuOpen;

    public virtual void Populate(GameboardPanel.Options? options)
    {
        if (options == null)
        {
            Log.Warning("Unable to populate navigation bar, options are null", this);
            return;
        }
        navigationButtons.ForEach(button => button.Populate(this));
        m_highlightHighPriorityNavigationButton = options.highlightHighPriorityNavigationButton;
        UpdateButtonHighlightState();
    }

    /// <summary>Chooses who stands beside the menu button: somebody new, if there is anybody.</summary>
    public void UpdateButtonHighlightState()
    {
        workerButton?.ShowDefaultDisplay();
        var isNew = m_highlightHighPriorityNavigationButton && WorkerManager.instance.hasUnseenNewWorkerOnWorkerScreen;
        if (isNew)
            workerButton?.ShowNewWorker();
        Highlight(isNew ? workerButton : null);
    }

    public void CloseIfOpen()
    {
        if (m_isMenuOpen)
            ToggleMenu();
    }

    public void ToggleMenu()
    {
        if (IsAnimating())
            return;
        SetMenuOpen(!m_isMenuOpen);
        AudioManager.instance.PlayEffect(m_isMenuOpen ? "UI_Menu_Close" : "UI_Menu_Open");
    }

    /// <summary>The menu button. From a full screen it leads back to the board.</summary>
    public void OnHomeButtonClick()
    {
        if (ViewManager.instance.activeScreen != null)
            ViewManager.instance.UnloadActiveScreen();
        else
            ToggleMenu();
    }

    /// <summary>One tap is enough, also beside the closed menu.</summary>
    public void OnNavigationButtonClick(BaseNavigationButton button)
    {
        if (!button.CanSelect() || IsAnimating())
            return;
        AnalyticsHelper.TrackNavActionEvent(
            m_isMenuOpen ? "NavRadial" : "Gameboard", button.GetType().Name, null, AnalyticsHelper.NAV_ACTION_CLICKED);
        CloseIfOpen();
        button.Select();
        button.Deselect();
        navigationBarClickDelegates.Raise();
    }

    public virtual bool TryGetDooberTarget(string dooberName, out SceneObject? target)
    {
        target = dooberName == "WorkerCards" ? workerButton?.Object : null;
        return target != null;
    }

    protected override void OnCreated()
    {
        navigationButtons = Object.GetComponentsBelow<BaseNavigationButton>(includeInactive: true);
        InvestmentManager.investmentPurchasedEvent += OnInvestmentPurchased;
        DooberPanel.dooberAnimationEndedEvent += OnDooberAnimationEnd;
    }

    protected override void OnUpdate()
    {
        if (!GameManager.IsReady())
            return;
        m_intervalTimer += Clock.DeltaTime;
        if (m_intervalTimer < UPDATE_INTERVAL || IsAnimating())
            return;
        m_intervalTimer = 0;
        UpdateButtonHighlightState();
    }

    protected override void OnDisabled() => SetMenuOpen(false, immediate: true);

    protected override void OnDestroyed()
    {
        InvestmentManager.investmentPurchasedEvent -= OnInvestmentPurchased;
        DooberPanel.dooberAnimationEndedEvent -= OnDooberAnimationEnd;
    }

    /// <summary>Cards fly to the people, so their button has to be seen.</summary>
    private void OnInvestmentPurchased(string investmentName, List<IReward>? rewards, bool rankedUp, bool unlocked)
    {
        if (!m_isMenuOpen && rewards?.Exists(reward => reward is WorkerCardReward) == true)
            ToggleMenu();
    }

    private void OnDooberAnimationEnd(string dooberName)
    {
        if (dooberName == "WorkerCards")
            CloseIfOpen();
    }
}
