/*
 * Holds the navigation buttons, opens and closes their menu, and keeps track of the button whose
 * screen is showing. Whether the menu is open is stored only as the menu button's isSelected.
 * Clicks come in from the buttons, go through SelectNavigationButton or ToggleMenu, and end in
 * PlayAnimation, which builds a state name from m_menuMode and m_highlightState. Both fields must
 * therefore be set before it is called. Populate comes first, then a timer refreshes the state,
 * while screen events correct the selection.
 */
using Halvix;
using Moonforge.Board;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.LiveOps;
using Moonforge.Platform;
using Moonforge.Prestige;
using Moonforge.Production;
using Moonforge.Views;
using Moonforge.Workers;

namespace Moonforge.Hud;

/// <summary>The ways from the board, in a menu round its button.</summary>
public partial class NavigationBar : BaseBehaviour, IDooberTarget
{
    /// <summary>
    /// In seconds, between two looks at what the menu should show.
    /// </summary>
    private const float UPDATE_INTERVAL = 5;

    public ShopNavigationButton? shopButton;
    public WorkerNavigationButton? workerButton;
    public MapNavigationButton? mapButton;
    public HomebaseNavigationButton? homebaseButton;
    public EventNavigationButton? eventButton;
    public MenuNavigationButton? menuButton;

    private bool m_highlightHighPriorityNavigationButton;
    private float m_intervalTimer;

    /// <summary>A button was used.</summary>
    public event Action? navigationBarClickDelegates;

    public List<BaseNavigationButton> navigationButtons { get; private set; } = [];

    /// <summary>The way to where the player is.</summary>
    public BaseNavigationButton? selectedButton { get; private set; }

    public bool IsOpen() => menuButton is { isSelected: true };

    public virtual void Populate(GameboardPanel.Options? options)
    {
        if (options == null)
        {
            Log.Warning("Unable to populate navigation bar, options are null", this);
            return;
        }
        // Comes before Refresh, since buttons can set isAvailable here and GetMenuMode reads it.
        navigationButtons.ForEach(button => button.Populate(this));
        m_highlightHighPriorityNavigationButton = options.highlightHighPriorityNavigationButton;
        // Refresh chooses a highlight only if the option is on; without this reset an earlier one
        // would stay in the state name.
        m_highlightState = HighlightState.None;
        Refresh();
    }

    public void CloseIfOpen()
    {
        if (IsOpen())
            ToggleMenu();
    }

    public void ToggleMenu()
    {
        // A call during a move is dropped, not kept for later.
        if (IsAnimating() || !menuButton.Exists())
            return;
        // Flips the state first, so each IsOpen below already gives the new one: a closed menu
        // becomes selected and plays Expand.
        menuButton.SetSelected(!IsOpen());
        PlayAnimation(IsOpen() ? MenuAnimation.Expand : MenuAnimation.Contract);
        AudioManager.instance.PlayEffect(IsOpen() ? "UI_Menu_Close" : "UI_Menu_Open");
    }

    /// <summary>
    /// Unlike a click, this neither asks CanSelect nor closes the menu.
    /// </summary>
    public void SelectNavigationButton(BaseNavigationButton? button)
    {
        if (button == null || IsAnimating())
            return;
        MarkSelected(button);
        button.Select();
    }

    /// <summary>While the menu is closed, a tap on the way that stands beside it opens it: there is more.</summary>
    public void OnNavigationButtonClick(BaseNavigationButton? button)
    {
        if (button == null || !button.CanSelect() || IsAnimating())
            return;
        // Kept because ToggleMenu changes it. An open menu selects the button and closes; a closed
        // one only opens.
        var wasOpen = IsOpen();
        if (wasOpen)
            SelectNavigationButton(button);
        RecordNavigationAnalyticEvent(wasOpen, button);
        ToggleMenu();
        navigationBarClickDelegates.Raise();
    }

    /// <summary>The menu button. From a full screen it leads back to the board.</summary>
    public void OnHomeButtonClick()
    {
        if (ViewManager.instance.loadingScreen)
            return;
        if (ViewManager.instance.activeScreen == null)
        {
            ToggleMenu();
            return;
        }
        // The menu can be open over a screen, and would otherwise still be open on the board.
        CloseIfOpen();
        ViewManager.instance.UnloadActiveScreen();
    }

    public virtual bool TryGetDooberTarget(string dooberName, out SceneObject? target)
    {
        // Any other name, or a missing worker button, gives null and false.
        target = dooberName == "WorkerCards" ? workerButton?.Object : null;
        return target != null;
    }

    protected override void OnCreated()
    {
        // Inactive ones count too, because NavigationMenu switches off the ways that a closed menu
        // hides.
        navigationButtons = Object.GetComponentsBelow<BaseNavigationButton>(includeInactive: true);
        m_animator = GetComponent<NavigationMenu>();
        // These events are static, so OnDestroyed has to remove each handler again, or they would
        // keep calling a destroyed bar.
        InvestmentManager.investmentPurchasedEvent += OnInvestmentPurchased;
        DooberPanel.dooberAnimationEndedEvent += OnDooberAnimationEnd;
        ViewManager.screenLoadedEvent += OnScreenLoaded;
        ViewManager.activeScreenUnloadedEvent += OnActiveScreenUnloaded;
    }

    protected override void OnUpdate()
    {
        if (!GameManager.IsReady())
            return;
        m_intervalTimer += Clock.DeltaTime;
        if (m_intervalTimer < UPDATE_INTERVAL)
            return;
        m_intervalTimer = 0;
        eventButton?.Populate(this);
        // Entering another state would cancel the running move. The timer is already back at zero,
        // so a skipped refresh waits for the next interval.
        if (!IsAnimating())
            Refresh();
    }

    protected override void OnDisabled()
    {
        menuButton?.SetSelected(false);
        // With both fields cleared the state name is plain "Closed", with no highlight left over
        // for the next time.
        m_menuMode = MenuMode.Default;
        m_highlightState = HighlightState.None;
        PlayAnimation(MenuAnimation.Closed);
    }

    protected override void OnDestroyed()
    {
        InvestmentManager.investmentPurchasedEvent -= OnInvestmentPurchased;
        DooberPanel.dooberAnimationEndedEvent -= OnDooberAnimationEnd;
        ViewManager.screenLoadedEvent -= OnScreenLoaded;
        ViewManager.activeScreenUnloadedEvent -= OnActiveScreenUnloaded;
    }

    private void Refresh()
    {
        m_menuMode = GetMenuMode();
        if (m_highlightHighPriorityNavigationButton)
            UpdateButtonHighlightState();
        PlayAnimation(IsOpen() ? MenuAnimation.Open : MenuAnimation.Closed);
    }

    private void MarkSelected(BaseNavigationButton? button)
    {
        // Only the mark moves on; goBack would unload the screen that the player has just reached.
        selectedButton?.Deselect(goBack: false);
        selectedButton = button;
        button?.SetSelected(true);
    }

    private static void RecordNavigationAnalyticEvent(bool isMenuOpened, BaseNavigationButton button)
    {
        // A tap on the shop button in an open menu gives "NavRadial" and "ShopNavigationButton",
        // or "DynamicNavRadial" as the source if it has something to tell. From a closed menu it
        // is "Gameboard" and "DynamicNavRadial".
        var isDynamic = button.IsDynamicDisplayLinkEnabled();
        AnalyticsHelper.TrackNavActionEvent(
            !isMenuOpened ? "Gameboard" : isDynamic ? "DynamicNavRadial" : "NavRadial",
            isMenuOpened ? button.GetType().Name : "DynamicNavRadial",
            isDynamic ? button.displayType : null,
            AnalyticsHelper.NAV_ACTION_CLICKED);
    }

    /// <summary>However the player came there.</summary>
    private void OnScreenLoaded(BaseScreen screen) =>
        MarkSelected(navigationButtons.Find(button => button.screenName == screen.GetType().Name));

    private void OnActiveScreenUnloaded() => MarkSelected(null);

    /// <summary>Cards fly to the people, so their button has to be seen. On weak devices nothing flies.</summary>
    private void OnInvestmentPurchased(string investmentName, List<IReward>? rewards, bool rankedUp, bool unlocked)
    {
        // Comparing with true makes missing rewards count as no cards. OnDooberAnimationEnd closes
        // the menu once the cards have landed.
        if (!IsOpen() && !QualitySettingsHelper.IsLowEndDevice() && rewards?.Exists(reward => reward is WorkerCardReward) == true)
            ToggleMenu();
    }

    private void OnDooberAnimationEnd(string dooberName)
    {
        if (dooberName == "WorkerCards")
            CloseIfOpen();
    }
}
