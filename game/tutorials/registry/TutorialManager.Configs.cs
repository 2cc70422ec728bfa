using Moonforge.Core;
using Moonforge.Prestige;
using Moonforge.Rules;
using Moonforge.Session;

namespace Moonforge.Tutorials;

/// <summary>Which tutorials there are, and which are finished.</summary>
public sealed partial class TutorialManager
{
    private const string FLAG_PREFIX = "tutorial_";

    /// <summary>Each of the first craters has a phase of its own.</summary>
    private const int CRATERS_WITH_PHASE = 3;

    /// <summary>Of both modes, once they were played; the first one of a name stays.</summary>
    public Dictionary<string, TutorialConfig> tutorialConfigsByName { get; } = [];

    public TutorialConfig? GetTutorialConfig(string? tutorialName)
    {
        if (!string.IsNullOrEmpty(tutorialName) && tutorialConfigsByName.TryGetValue(tutorialName, out var tutorialConfig))
            return tutorialConfig;
        Log.Warning($"Cannot get tutorial config; tutorial not found {tutorialName}.", this);
        return null;
    }

    public List<IPrerequisite>? GetPrereqs()
    {
        if (config == null)
            Log.Warning("Cannot get prereqs; config is null.", this);
        return config?.prereqs;
    }

    public List<TutorialConfig>? GetTutorialConfigs()
    {
        if (config == null)
            Log.Warning("Cannot get tutorial configs; config is null.", this);
        return config?.tutorials;
    }

    /// <summary>While tutorials are switched off, every one counts as finished and none starts.</summary>
    public bool IsEnabled() => PrerequisiteHelper.CheckPrerequisites(GetPrereqs());

    public bool GetTutorialFlag(TutorialConfig tutorialConfig) =>
        UserManager.instance.GetFlag(FLAG_PREFIX + tutorialConfig.name, tutorialConfig.saveGameMode);

    public bool SetTutorialFlag(TutorialConfig tutorialConfig, bool value) =>
        UserManager.instance.SetFlag(FLAG_PREFIX + tutorialConfig.name, value, tutorialConfig.saveGameMode);

    public bool IsTutorialFinished(string tutorialName) => !IsEnabled() || IsTutorialFinished(GetTutorialConfig(tutorialName));

    public bool IsTutorialFinished(TutorialConfig? tutorialConfig)
    {
        if (!IsEnabled())
            return true;
        if (tutorialConfig == null)
            Log.Warning("Cannot check is tutorial finished; tutorialConfig is null.", this);
        return tutorialConfig != null && GetTutorialFlag(tutorialConfig);
    }

    /// <summary>Events are for those who know their way.</summary>
    public bool IsIntroductionFTUEFinished() =>
        GameManager.instance.gameMode != GameMode.Default || IsTutorialFinished(TutorialName.FTUEIntroduction);

    public bool IsAutomationFTUEFinished() => IsTutorialFinished(TutorialName.FTUEAutomation);

    public bool IsWorkerFTUEFinished() => IsTutorialFinished(TutorialName.FTUEWorker);

    public bool IsFTUEFinished() => IsIntroductionFTUEFinished() && IsAutomationFTUEFinished() && IsWorkerFTUEFinished();

    /// <summary>Whoever is beyond a crater knows what it teaches, however he got there.</summary>
    private void FinishPassedPhases()
    {
        if (GameManager.instance.gameMode != GameMode.Default)
            return;
        var passed = Math.Min(PrestigeManager.instance.GetTotalPrestigeLevel() - 1, CRATERS_WITH_PHASE);
        foreach (var phaseName in s_firstTimeTutorials.Take(passed))
        {
            if (tutorialConfigsByName.GetValueOrDefault(phaseName) is FTUETutorialConfig phase)
                SetFlags([phase, .. (phase.stepTutorialNames ?? []).Select(GetTutorialConfig).OfType<TutorialConfig>()], true);
        }
    }

    /// <summary>Adds what holds for every tutorial: it starts in its own mode, and never again once it is finished.</summary>
    private void AddTutorialConfig(TutorialConfig? tutorialConfig)
    {
        if (string.IsNullOrEmpty(tutorialConfig?.name))
        {
            Log.Warning("Cannot add tutorial config; name is not set.", this);
            return;
        }
        tutorialConfigsByName.TryAdd(tutorialConfig.name, tutorialConfig);
        var prereqs = tutorialConfig.prereqs ??= [];
        if (tutorialConfig.gameMode != GameMode.None && !prereqs.Exists(prereq => prereq is GameModePrerequisite))
            prereqs.Add(new GameModePrerequisite { gameMode = tutorialConfig.gameMode });
        if (!prereqs.Exists(prereq => prereq is TutorialFinishedPrerequisite other && other.name == tutorialConfig.name))
            prereqs.Add(new TutorialFinishedPrerequisite { name = tutorialConfig.name, finished = false });
    }
}
