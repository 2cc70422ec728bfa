using Moonforge.Prestige;
using Moonforge.Production;
using Moonforge.Rules;
using Moonforge.Session;
using Moonforge.Views;

namespace Moonforge.Tutorials;

/// <summary>The tutorials that run.</summary>
public sealed partial class TutorialManager
{
    /// <summary>Those that lead a newcomer, in the order in which they are tried.</summary>
    private static readonly string[] s_firstTimeTutorials =
    [
        TutorialName.FTUEIntroduction, TutorialName.FTUEAutomation, TutorialName.FTUEWorker, TutorialName.FTUEEndOfContent,
        TutorialName.FTUEEndOfContentComplete, TutorialName.FTUEMap, TutorialName.FTUEHomebase,
    ];

    /// <summary>The classes that guide, by name: no other can be started.</summary>
    internal static readonly Dictionary<string, Type> s_tutorialTypes = typeof(BaseTutorial).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(BaseTutorial)) && !type.IsAbstract).ToDictionary(type => type.Name);

    /// <summary>A tutorial has ended.</summary>
    public static event Action<BaseTutorial>? onFinishTutorialEvent;

    public OrderedDictionary<string, BaseTutorial> activeTutorials { get; } = [];

    /// <summary>Starts a tutorial if it may start now.</summary>
    public BaseTutorial? TryTriggerTutorial(string tutorialName)
    {
        if (!IsEnabled())
            return null;
        if (GetTutorialConfig(tutorialName) is not { } tutorialConfig)
        {
            Log.Warning("Cannot trigger tutorial; missing tutorial config " + tutorialName, this);
            return null;
        }
        if (IsTutorialActive(tutorialName) || !PrerequisiteHelper.CheckPrerequisites(tutorialConfig.prereqs))
            return null;
        if (!s_tutorialTypes.TryGetValue(tutorialConfig.typeName ?? "", out var type))
        {
            Log.Warning("Cannot trigger tutorial; invalid tutorial type " + tutorialConfig.typeName, this);
            return null;
        }
        return StartTutorial(tutorialConfig, type);
    }

    /// <summary>Starts the first of the first-time tutorials that may start, and every chain that may go on.</summary>
    public BaseTutorial? TryTriggerFTUE()
    {
        BaseTutorial? tutorial = null;
        if (IsEnabled())
        {
            tutorial = s_firstTimeTutorials
                .Where(tutorialName => tutorialName != TutorialName.FTUEHomebase || HomebaseManager.instance.IsEnabled())
                .Select(TryTriggerTutorial).FirstOrDefault(started => started != null);
            TryTriggerTrackedTutorials();
        }
        return tutorial;
    }

    public void TryTriggerTrackedTutorials()
    {
        foreach (var tutorialName in GetTrackedTutorialSteps())
            TryTriggerTutorial(tutorialName);
    }

    public List<string> GetTrackedTutorialSteps() =>
        [.. (GetTutorialConfigs() ?? []).OfType<TutorialStepConfig>()
            .Select(step => step.tutorialTrackingName!).Where(tutorialName => !string.IsNullOrEmpty(tutorialName))];

    public void FinishTutorial(BaseTutorial? tutorial, bool track)
    {
        if (!tutorial.Exists() || tutorial is { config: null } or { hasEnded: true })
            return;
        tutorial.hasEnded = true;
        FinishTutorialConfig(tutorial.config!, track);
        onFinishTutorialEvent.Raise(tutorial);
        tutorial.Destroy();
    }

    public void FinishTutorialConfig(TutorialConfig tutorialConfig, bool track)
    {
        if (track)
            SetTutorialFlag(tutorialConfig, true);
        SessionManager.instance.SaveUserImmediately();
        activeTutorials.Remove(tutorialConfig.name!);
    }

    public void DestroyAllActiveTutorials()
    {
        foreach (var tutorial in activeTutorials.Values)
            tutorial.Destroy();
        activeTutorials.Clear();
    }

    public void SkipAllTutorials() => Skip(GetTutorialConfigs());

    /// <summary>Skips the phases of the first-time tutorial; what else there is stays to come.</summary>
    public void SkipFTUE() => Skip(GetTutorialConfigs()?.FindAll(tutorialConfig => tutorialConfig is FTUETutorialConfig));

    public void SetAllTutorialFlags(bool value) => SetFlags(GetTutorialConfigs(), value);

    public BaseTutorial? GetActiveTutorial(string tutorialName) => activeTutorials.GetValueOrDefault(tutorialName);

    public bool IsTutorialActive(string tutorialName) => GetActiveTutorial(tutorialName) != null;

    public FTUETutorial? GetActiveFTUE() => activeTutorials.Values.OfType<FTUETutorial>().FirstOrDefault();

    public int GetInitializedTutorialCount() => activeTutorials.Values.Count(tutorial => tutorial.initialized);

    public bool IsAnyTutorialInitialized() => GetInitializedTutorialCount() > 0;

    public int GetInescapableTutorialCount() => activeTutorials.Values.Count(tutorial => tutorial.IsInescapable());

    public bool IsAnyTutorialInescapable() => GetInescapableTutorialCount() > 0;

    private BaseTutorial StartTutorial(TutorialConfig tutorialConfig, Type type)
    {
        var tutorial = (BaseTutorial)Object.AddComponent(type);
        tutorial.Populate(tutorialConfig);
        // Its first step may look for the tutorial, or end it.
        activeTutorials[tutorialConfig.name!] = tutorial;
        tutorial.StartSteps(Begin(tutorial));
        return tutorial;
    }

    /// <summary>Whoever was away sees first what came in meanwhile.</summary>
    private static IEnumerator<Wait> Begin(BaseTutorial tutorial)
    {
        if (!IsPlayerBack())
            yield return Wait.Until(IsPlayerBack);
        yield return tutorial.StartSteps(tutorial.Initialize());
    }

    private static bool IsPlayerBack() =>
        !IdleManager.instance.isPlayerAway && ViewManager.instance.activeDialog is not WelcomeBackDialog;

    private void Skip(List<TutorialConfig>? tutorialConfigs)
    {
        DestroyAllActiveTutorials();
        SetFlags(tutorialConfigs, true);
        SessionManager.instance.SaveUserImmediately();
    }

    private void SetFlags(List<TutorialConfig>? tutorialConfigs, bool value)
    {
        foreach (var tutorialConfig in tutorialConfigs ?? [])
            SetTutorialFlag(tutorialConfig, value);
    }
}
