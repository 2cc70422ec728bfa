using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Hud;
using Moonforge.Prestige;
using Moonforge.Shop;
using Moonforge.Trophies;
using Moonforge.Views;

namespace Moonforge.Board;

/// <summary>What the player owns, the jobs of the crater, and the way to the next one.</summary>
public partial class GameboardTopPanel : BaseBehaviour, IDooberTarget
{
    private const float UPDATE_INTERVAL = 1;

    public HUDResourcePanel? trackedResourceContainer;
    public HUDResourcePanel? premiumResourceContainer;
    public HUDResourcePanel? secondaryResourceContainer;

    /// <summary>Darkens the board behind the counters.</summary>
    public SceneObject? shade;

    /// <summary>Darkens it behind the buttons below the counters, too.</summary>
    public CanvasGroup? buttonsShade;

    public SceneObject? settingsButton;
    public Animator? levelUpAnimator;
    public Label? seasonNumberText;
    public Image? seasonPlaqueImage;

    private float m_updateTimer;

    public GameboardPanel.Options? options { get; private set; }

    private static PrestigeManager prestige => PrestigeManager.instance;

    public void Populate(GameboardPanel.Options? options)
    {
        if (options == null)
        {
            Log.Warning("Unable to populate gameboard top panel.", this);
            return;
        }
        this.options = options;
        trackedResourceContainer?.Populate(prestige.GetTrackedResourceName(), prestige.GetTrackedResourceShopCategoryName());
        premiumResourceContainer?.Populate(ResourceName.PREMIUM, ShopCategory.PREMIUM);
        secondaryResourceContainer?.Populate(options.secondaryResourceName, options.secondaryResourceShopCategory);
        secondaryResourceContainer?.Object.SetActive(!string.IsNullOrEmpty(options.secondaryResourceShopCategory));
        PopulateQuests();
        PopulateCrater();
        RefreshLaurels();
        RefreshQuests(forceRepopulateTrophyCells: false);
    }

    /// <summary>The plaque of a new crater drops into its place.</summary>
    public void PlayLevelUpAnimation() => levelUpAnimator?.SetTrigger("Appear");

    public HUDResourcePanel? GetCounter(string resourceName)
    {
        return Shows(trackedResourceContainer) ? trackedResourceContainer
            : Shows(premiumResourceContainer) ? premiumResourceContainer
            : Shows(secondaryResourceContainer) ? secondaryResourceContainer
            : null;

        bool Shows(HUDResourcePanel? counter) => counter.Exists() && counter.resourceName == resourceName;
    }

    public virtual bool TryGetDooberTarget(string dooberName, out SceneObject? target)
    {
        target = dooberName switch
        {
            ResourceName.POINTS => trackedResourceContainer?.GetDooberTarget(),
            ResourceName.PREMIUM => premiumResourceContainer?.GetDooberTarget(),
            ResourceName.WORKERS => secondaryResourceContainer?.GetDooberTarget(),
            _ => null,
        };
        return target != null;
    }

    public void OnSettingsClicked() => ViewManager.instance.StackDialog<SettingsDialog>()?.Populate(nameof(GameboardTopPanel));

    protected override void OnCreated()
    {
        ResourceManager.resourceAmountModifiedEvent += OnResourceAmountModified;
        TrophyManager.trophiesUpdatedEvent += OnTrophiesUpdated;
        TrophyManager.trophyTierClaimedEvent += OnTrophyTierClaimed;
        ViewManager.screenLoadedEvent += OnScreenLoaded;
        ViewManager.activeScreenUnloadedEvent += OnActiveScreenUnloaded;
        UseCellsOfEvent();
    }

    protected override void OnUpdate()
    {
        RefreshQuestsIfDue();
        m_updateTimer += Clock.DeltaTime;
        if (m_updateTimer < UPDATE_INTERVAL)
            return;
        m_updateTimer = 0;
        RefreshCycleTimer();
    }

    protected override void OnDestroyed()
    {
        ResourceManager.resourceAmountModifiedEvent -= OnResourceAmountModified;
        TrophyManager.trophiesUpdatedEvent -= OnTrophiesUpdated;
        TrophyManager.trophyTierClaimedEvent -= OnTrophyTierClaimed;
        ViewManager.screenLoadedEvent -= OnScreenLoaded;
        ViewManager.activeScreenUnloadedEvent -= OnActiveScreenUnloaded;
    }

    /// <summary>What was spent is gone at once, and what workshops earn is there at once. Other gains may fly here.</summary>
    private void OnResourceAmountModified(string resourceName, double delta)
    {
        if (resourceName == LAURELS)
            RefreshLaurels();
        var counter = GetCounter(resourceName);
        if (delta < 0)
            counter?.ShowAmount();
        else
            counter?.RefreshAmount(HUDResourcePanel.LONGEST_FLIGHT);
    }

    /// <summary>That screen has settings of its own.</summary>
    private void OnScreenLoaded(BaseScreen screen) => settingsButton?.SetActive(screen is not MoreScreen);

    private void OnActiveScreenUnloaded() => settingsButton?.SetActive(true);
}
