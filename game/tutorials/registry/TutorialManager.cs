using Moonforge.Core;

namespace Moonforge.Tutorials;

/// <summary>
/// Starts tutorials by their names, one after another, and remembers which are finished. A running tutorial is a
/// component beside this one.
/// </summary>
public sealed partial class TutorialManager : ResettableManager<TutorialManager>
{
    public const string POINTER_BOTTOM_RIGHT_PREFAB_NAME = "TutorialPointerBottomRight";
    public const string POINTER_TOP_LEFT_PREFAB_NAME = "TutorialPointerTopLeft";
    public const string POINTER_TOP_DOWN_PREFAB_NAME = "TutorialPointerTopDown";

    public TutorialsConfig? config { get; private set; }

    public override IEnumerator<Wait> PreInitialize()
    {
        var gameMode = GameManager.instance.gameMode;
        config = ConfigManager.instance.GetConfigForCurrentGameMode(template => template.GetTutorialsConfig(), config, this);
        if (config == null)
        {
            Log.Warning($"No tutorial config found! GameMode: {gameMode}", this);
            StopSteps();
            yield break;
        }
        yield return Wait.NextFrame;
        foreach (var tutorialConfig in config.tutorials ?? [])
            AddTutorialConfig(tutorialConfig);
        yield return Wait.NextFrame;
    }

    public override IEnumerator<Wait> Initialize()
    {
        if (IsAlreadyInitialized(initialized))
            yield break;
        FinishPassedPhases();
        initialized = true;
        yield return Wait.NextFrame;
    }

    protected override void OnReset() => DestroyAllActiveTutorials();
}
