using Moonforge.Board;
using Moonforge.Core;
using Moonforge.Prestige;
using Moonforge.Session;

namespace Moonforge.Tutorials;

/// <summary>The last crater has no way out, but orbits. Whoever has got further since is told again.</summary>
public sealed class FTUETutorialEOC : FTUETutorial
{
    private const string MAX_PROGRESSION_LEVEL_COUNTER_KEY = "MaxLevel";

    protected override string lastStepName => TutorialName.FTUEEndOfContentInformation;

    public override IEnumerator<Wait> Initialize()
    {
        SetUnfinished(TutorialName.FTUEEndOfContentComplete);
        var level = PrestigeManager.instance.GetTotalPrestigeLevel();
        if (UserManager.instance.GetCounter(MAX_PROGRESSION_LEVEL_COUNTER_KEY, GameMode.Default, level) < level)
            SetUnfinished(TutorialName.FTUEEndOfContentIntroduction);
        UserManager.instance.SetCounter(MAX_PROGRESSION_LEVEL_COUNTER_KEY, level);
        return base.Initialize();
    }

    /// <summary>The rest is told when the player asks about the orbit.</summary>
    public override void ActivateStep(FTUETutorialStep step)
    {
        if (step.config!.name == TutorialName.FTUEEndOfContentIntroduction)
            base.ActivateStep(step);
    }

    public override int GetQuestCellLimit() => GetDisplayedQuestCount();

    protected override void OnCreated()
    {
        base.OnCreated();
        GameboardTopPanel.onCycleClicked += OnCycleClicked;
    }

    protected override void OnDestroyed()
    {
        GameboardTopPanel.onCycleClicked -= OnCycleClicked;
        base.OnDestroyed();
    }

    private void OnCycleClicked()
    {
        if (TutorialManager.instance.GetActiveTutorial(TutorialName.FTUEEndOfContentInformation) is FTUETutorialNarratorStep information)
            information.OnStepActivate();
    }

    private static void SetUnfinished(string tutorialName)
    {
        if (TutorialManager.instance.GetTutorialConfig(tutorialName) is { } tutorialConfig)
            TutorialManager.instance.SetTutorialFlag(tutorialConfig, false);
    }
}
