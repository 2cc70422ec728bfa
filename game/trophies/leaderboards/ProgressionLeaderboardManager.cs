using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Assets;
using Moonforge.LiveOps;
using Moonforge.Prestige;
using Moonforge.Rules;

namespace Moonforge.Trophies;

/// <summary>
/// Ranks players by the tokens they hold: at the end of the road, and in each event. Every change of them is sent, and
/// then the player's new place is asked for. It pays nothing itself.
/// </summary>
public sealed partial class ProgressionLeaderboardManager : ResettableManager<ProgressionLeaderboardManager>
{
    private const int DEFAULT_GLOBAL_RESULTS_COUNT = 50;

    public ProgressionLeaderboardConfig? config { get; private set; }

    public override IEnumerator<Wait> PreInitialize()
    {
        isWaitingForLatestPosition = false;
        config = ConfigManager.instance.GetConfigForCurrentGameMode(template => template.GetProgressionLeaderboardConfig(), null, this);
        yield return Wait.NextFrame;
    }

    public override IEnumerator<Wait> Initialize()
    {
        if (IsAlreadyInitialized(initialized))
            yield break;
        GetLeaderboardPosition(0);
        initialized = true;
        yield return Wait.NextFrame;
    }

    public bool IsEnabled() => config != null && PrerequisiteHelper.CheckPrerequisites(config.prereqs);

    public bool IsUnlocked() => (PrestigeManager.instance.GetPrestigeModel()?.prestigeLevel ?? 0) >= GetUnlockLevel();

    public bool IsEnabledAndUnlocked() => IsEnabled() && IsUnlocked();

    public int GetUnlockLevel() => config?.unlockLevel ?? 0;

    /// <summary>Empty when there is no leaderboard.</summary>
    public string GetLeaderboardName()
    {
        if (config == null)
            return "";
        return GameManager.instance.gameMode == GameMode.UserEvent && UserEventManager.instance.activatedSchedule is { } schedule
            ? schedule.GetProgressionLeaderboardName()
            : config.leaderboardName ?? "";
    }

    public int GetGlobalResultsCount() => config is { globalResultsCount: >= 1 } ? config.globalResultsCount : DEFAULT_GLOBAL_RESULTS_COUNT;

    /// <summary>The player's own place at least; asked for none, nobody would ever answer.</summary>
    public int GetAroundPlayerResultsCount() => Math.Max(config?.aroundPlayerResultsCount ?? 0, 1);

    public string? LocalizeDescription() => config?.LocalizeDescription();

    public int GetTier(int position) => config?.GetTier(position) ?? 0;

    public ProgressionLeaderboardTierConfig? GetTierConfig(int tier) => config?.GetTierConfig(tier);

    public List<ProgressionLeaderboardTierConfig?>? GetTierConfigs() => config?.tiers;

    public string? LocalizeTierName(int tier) => config?.LocalizeTierName(tier);

    public Sprite? LoadTierIcon(int tier) => config?.LoadTierIcon(tier);

    protected override void OnCreated()
    {
        ResourceManager.resourceAmountModifiedEvent += UpdateProgressionLeaderboard;
        LeaderboardManager.updateLeaderboardsSuccessEvent += OnUpdateLeaderboardsSuccess;
        LeaderboardManager.getAroundPlayerLeaderboardSuccessEvent += OnGetAroundPlayerLeaderboardSuccess;
    }

    protected override void OnDestroyed()
    {
        ResourceManager.resourceAmountModifiedEvent -= UpdateProgressionLeaderboard;
        LeaderboardManager.updateLeaderboardsSuccessEvent -= OnUpdateLeaderboardsSuccess;
        LeaderboardManager.getAroundPlayerLeaderboardSuccessEvent -= OnGetAroundPlayerLeaderboardSuccess;
    }
}
