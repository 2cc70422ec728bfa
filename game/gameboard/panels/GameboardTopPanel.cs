using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Hud;
using Moonforge.Prestige;
using Moonforge.Trophies;
using Moonforge.Views;

namespace Moonforge.Board;

/// <summary>What the player owns, the jobs of the crater, and the way to the next one.</summary>
public sealed partial class GameboardTopPanel : BaseBehaviour, IDooberTarget
{
    private const float UPDATE_INTERVAL = 1;

    public HUDResourcePanel? trackedResourceContainer;
    public HUDResourcePanel? premiumResourceContainer;
    public HUDResourcePanel? secondaryResourceContainer;
    public SceneObject? questHUDContainer;
    public SceneObject? shade;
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
        trackedResourceContainer?.Populate(prestige.GetTrackedResourceName());
        premiumResourceContainer?.Populate("Premium");
        secondaryResourceContainer?.Populate(options.secondaryResourceName);
        questHUDContainer?.SetActive(options.showQuestButtons);
        shade?.SetActive(options.showQuestButtons);
        PopulateCrater();
        RefreshPoints();
        RefreshQuests(forceRepopulateTrophyCells: false);
    }

    /// <summary>The plaque of a new crater drops into its place.</summary>
    public void PlayLevelUpAnimation() => levelUpAnimator?.SetTrigger("Appear");

    public void RefreshPoints()
    {
        trackedResourceContainer?.RefreshAmount(0);
        premiumResourceContainer?.RefreshAmount(0);
        secondaryResourceContainer?.RefreshAmount(0);
        softWallResourceContainer?.RefreshAmount(ResourceManager.instance.GetResourceAmount(LAURELS), 0);
    }

    public bool TryGetDooberTarget(string dooberName, out SceneObject? target)
    {
        target = dooberName switch
        {
            "Points" => trackedResourceContainer?.GetDooberTarget(),
            "Premium" => premiumResourceContainer?.GetDooberTarget(),
            "Workers" => secondaryResourceContainer?.GetDooberTarget(),
            _ => null,
        };
        return target != null;
    }

    public void OnSettingsClicked() => ViewManager.instance.StackDialog<SettingsDialog>()?.Populate(nameof(GameboardTopPanel));

    public void OnDailyButtonClick() => ViewManager.instance.StackDialog<TrophiesDialog>()?.Populate(TrophyType.DAILY);

    public void OnTrophiesButtonClick() => ViewManager.instance.StackDialog<TrophiesDialog>()?.Populate(TrophyType.TROPHY);

    protected override void OnCreated()
    {
        ResourceManager.resourceAmountModifiedEvent += OnResourceAmountModified;
        TrophyManager.trophiesUpdatedEvent += OnTrophiesUpdated;
        TrophyManager.trophyTierClaimedEvent += OnTrophyTierClaimed;
    }

    protected override void OnUpdate()
    {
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
    }

    private void OnResourceAmountModified(string resourceName, double delta) => RefreshPoints();

    private void OnTrophiesUpdated(string trophyType)
    {
        if (trophyType == TrophyType.QUEST)
            RefreshQuests(forceRepopulateTrophyCells: false);
    }

    private void OnTrophyTierClaimed(string trophyName, string trophyType, int tier)
    {
        if (trophyType == TrophyType.QUEST)
            RefreshQuests(forceRepopulateTrophyCells: true);
    }
}
