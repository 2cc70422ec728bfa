using Moonforge.Core;

namespace Moonforge.Prestige;

/// <summary>Leads from one crater to the next, and knows what the present one offers.</summary>
public sealed partial class PrestigeManager : ResettableManager<PrestigeManager>
{
    public PrestigeConfig? config { get; private set; }

    /// <summary>The level that the player is on; none when it isn't in the list.</summary>
    public PrestigeLevelConfig? activeLevelConfig { get; private set; }

    /// <summary>What stands on the board: all that the level has, or what its present cycle shows.</summary>
    public List<PrestigeInvestmentConfig>? activeInvestments { get; private set; }

    public override IEnumerator<Wait> PreInitialize()
    {
        activeLevelConfig = null;
        activeInvestments = null;
        var configs = ConfigManager.instance;
        config = configs.GetConfigForCurrentGameMode(template => template.GetPrestigeConfig(), configs.GetConfig<PrestigeConfig>(), this);
        if (config == null)
        {
            StopSteps();
            yield break;
        }
        RefreshActiveLevel();
        yield return Wait.NextFrame;
    }

    public override IEnumerator<Wait> Initialize()
    {
        if (IsAlreadyInitialized(initialized))
            yield break;
        if (IsEnabled())
            BeginLevel();
        initialized = true;
        yield return Wait.NextFrame;
    }

    protected override void OnReset() => RemoveActiveEffects();

    /// <summary>
    /// Looks up anew which level the player is on and what stands on its board. Another player may have logged in since.
    /// </summary>
    public void RefreshActiveLevel()
    {
        activeLevelConfig = GetLevelConfig(GetTotalPrestigeLevel());
        activeInvestments = GetActiveInvestmentConfigs();
    }

    private void BeginLevel()
    {
        if (activeLevelConfig != null)
            ApplyActiveEffects();
        else
            Log.Warning($"Cannot apply active prestige effects; activeLevelConfig is not set for prestige level {GetTotalPrestigeLevel()}.", this);
        if (activeLevelConfig?.isSoftWall == true)
            SetSoftWallActive(true);
        else if (IsSoftWallActive())
            DeactivateSoftWall();
        PruneQuestTrophyModels();
    }
}
