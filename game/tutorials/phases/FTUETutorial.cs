using Moonforge.Core;
using Moonforge.Prestige;
using Moonforge.Trophies;
using Moonforge.Views;

namespace Moonforge.Tutorials;

/// <summary>
/// A phase of the first-time tutorial. All its steps run at once, so that each is done whenever the player does it; only
/// the active ones speak and point.
/// </summary>
public abstract partial class FTUETutorial : PointerGuidedNarratorTutorial
{
    private readonly List<FTUETutorialStep> m_activeSteps = [];
    private bool m_hasBegun;

    public IReadOnlyList<FTUETutorialStep> activeSteps => m_activeSteps;

    /// <summary>The step that ends the phase.</summary>
    protected abstract string? lastStepName { get; }

    protected FTUETutorialConfig? phaseConfig => config as FTUETutorialConfig;

    public override IEnumerator<Wait> Initialize()
    {
        if (!IsPlayerFree())
            yield return Wait.Until(IsPlayerFree);
        // The program was ended between the last step and the phase.
        if (IsLastStepDone())
        {
            FinishTutorial();
            yield break;
        }
        foreach (var stepName in phaseConfig?.stepTutorialNames ?? [])
        {
            TutorialManager.instance.TryTriggerTutorial(stepName);
            GetStep(stepName)?.parentTutorial = this;
        }
        m_hasBegun = true;
        board?.scrollRect?.Changed += OnScrollRectChanged;
        ActivateNextStep();
        yield return StartSteps(base.Initialize());
    }

    public override bool CheckCanInitialize() => true;

    /// <summary>A step begins to speak and to point, and with it those that belong to it.</summary>
    public virtual void ActivateStep(FTUETutorialStep step)
    {
        m_activeSteps.Add(step);
        foreach (var stepName in step.stepConfig?.concurrentTutorialNames ?? [])
        {
            if (GetStep(stepName) is { } other && !m_activeSteps.Contains(other))
                ActivateStep(other);
        }
        GuidedHud.Refresh();
        ForceRefreshPointer();
        StartSteps(Announce(step));
    }

    public bool IsStepActive(string stepName) => m_activeSteps.Exists(step => step.config!.name == stepName);

    public virtual void FinishTutorial() => OnFinished(track: true);

    /// <summary>How many quests the board may show meanwhile.</summary>
    public virtual int GetQuestCellLimit() => 1;

    /// <summary>Brings the quests up to date, and what shows them.</summary>
    public void RefreshQuests()
    {
        TrophyManager.instance.UpdateCurrentlyDisplayedQuests();
        board?.topHUDPanel?.topPanelInstance?.RefreshQuests(forceRepopulateTrophyCells: false);
    }

    /// <summary>Nothing lies over the board.</summary>
    public static bool IsPlayerFree() => ViewManager.instance is
    {
        activeDialog: null,
        activeScreen: null,
        canvasPanel.loadingPanel: not { Object.ActiveSelf: true },
    };

    protected static int GetDisplayedQuestCount() => PrestigeManager.instance.GetCurrentlyDisplayedQuests().Count;

    /// <summary>One at a time until the town works by itself.</summary>
    protected static int GetQuestCellLimitOfTown() =>
        TutorialManager.instance.IsTutorialFinished(TutorialName.FTUEAutomateGeneratorQuest) ? GetDisplayedQuestCount() : 1;

    protected override void OnCreated()
    {
        TutorialManager.onFinishTutorialEvent += OnFinishTutorial;
        ViewManager.onDialog += OnViewChanged;
        ViewManager.screenLoadedEvent += OnScreenLoaded;
        ViewManager.activeScreenUnloadedEvent += OnViewChanged;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        TutorialManager.onFinishTutorialEvent -= OnFinishTutorial;
        ViewManager.onDialog -= OnViewChanged;
        ViewManager.screenLoadedEvent -= OnScreenLoaded;
        ViewManager.activeScreenUnloadedEvent -= OnViewChanged;
        board?.scrollRect?.Changed -= OnScrollRectChanged;
        m_shopScrollRect?.Changed -= OnScrollRectChanged;
        if (!GameManager.quitting && ViewManager.exists && TutorialManager.exists)
            GuidedHud.Refresh();
    }

    /// <summary>A tutorial has ended, perhaps a step of this phase.</summary>
    protected virtual void OnFinishTutorial(BaseTutorial tutorial)
    {
        if (tutorial is not FTUETutorialStep step || !m_hasBegun)
            return;
        m_activeSteps.Remove(step);
        TrackTutorialStep(step.stepConfig?.onFinishTrackingStep);
        if (step.config!.name == lastStepName)
            FinishTutorial();
        else if (m_activeSteps.Count == 0)
            ActivateNextStep();
        GuidedHud.Refresh();
    }

    private static FTUETutorialStep? GetStep(string stepName) => TutorialManager.instance.GetActiveTutorial(stepName) as FTUETutorialStep;

    private bool IsLastStepDone() => lastStepName is { } stepName && TutorialManager.instance.IsTutorialFinished(stepName);

    /// <summary>The first that is left, whatever was done before its turn.</summary>
    private void ActivateNextStep()
    {
        if (phaseConfig?.stepTutorialNames?.Select(GetStep).FirstOrDefault(step => step != null) is { } next)
            ActivateStep(next);
    }

    /// <summary>Nobody talks into what the player is busy with.</summary>
    private IEnumerator<Wait> Announce(FTUETutorialStep step)
    {
        if (!IsPlayerFree())
            yield return Wait.Until(IsPlayerFree);
        if (!m_activeSteps.Contains(step))
            yield break;
        step.OnStepActivate();
        GuidedHud.Refresh();
    }
}
