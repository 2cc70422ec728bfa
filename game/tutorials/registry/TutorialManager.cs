using Moonforge.Core;

namespace Moonforge.Tutorials;

/// <summary>Starts tutorials, one after another, and remembers which are finished.</summary>
public sealed partial class TutorialManager : BaseManager<TutorialManager>
{
    public const string POINTER_BOTTOM_RIGHT_PREFAB_NAME = "TutorialPointerBottomRight";
    public const string POINTER_TOP_LEFT_PREFAB_NAME = "TutorialPointerTopLeft";
    public const string POINTER_TOP_DOWN_PREFAB_NAME = "TutorialPointerTopDown";

    public static event Action<BaseTutorial>? onFinishTutorialEvent;

    public bool initialized { get; private set; }

    public TutorialsConfig? config { get; private set; }

    public IEnumerator<Wait> PreInitialize()
    {
        yield return Wait.NextFrame;
    }

    public IEnumerator<Wait> Initialize()
    {
        if (IsAlreadyInitialized(initialized))
            yield break;
        initialized = true;
        yield return Wait.NextFrame;
    }

    public IEnumerator<Wait> Reset(bool initialize)
    {
        initialized = false;
        yield return StartSteps(initialize ? Initialize() : PreInitialize());
    }

    public BaseTutorial? TryTriggerTutorial(string tutorialName) => null;

    /// <summary>Starts the first of the first-time tutorials that may start.</summary>
    public BaseTutorial? TryTriggerFTUE() => null;

    public void FinishTutorial(BaseTutorial tutorial, bool track) => onFinishTutorialEvent.Raise(tutorial);

    public TutorialConfig? GetTutorialConfig(string? tutorialName) => null;

    public bool SetTutorialFlag(TutorialConfig tutorialConfig, bool value) => false;

    public bool IsTutorialFinished(string tutorialName) => true;

    public bool IsIntroductionFTUEFinished() => true;

    public bool IsAutomationFTUEFinished() => true;

    public bool IsWorkerFTUEFinished() => true;

    public bool IsFTUEFinished() => true;
}
