using Moonforge.Prestige;
using Moonforge.Views;

namespace Moonforge.Tutorials;

/// <summary>Open the map, and see how far the town has come.</summary>
public sealed class FTUETutorialMapStep : FTUETutorialStep
{
    private WorldMapScreen? m_mapScreen;
    private bool m_hasFinishedAnimation;

    private int openingMessages => mapStepConfig?.preMapNarratorSteps ?? 0;

    private static bool isViewingMap => ViewManager.instance.activeScreen is WorldMapScreen;

    private List<WorldMapCell> mapCells => m_mapScreen?.cellLayout?.GetCells() ?? [];

    private FTUETutorialMapStepConfig? mapStepConfig => config as FTUETutorialMapStepConfig;

    public override bool CanShowNarratorStep(int narratorStep) => mapStepConfig is not { } step
        || narratorStep <= openingMessages
        || (m_mapScreen != null && (narratorStep < step.narratorSteps || m_hasFinishedAnimation));

    public override void CompleteCurrentStep()
    {
        base.CompleteCurrentStep();
        if (narratorStepsCompleted >= mapStepConfig?.narratorSteps)
            OnFinished(track: true);
        else if (m_hasFinishedAnimation)
            m_mapScreen?.ShowChest();
    }

    public override SceneObject? GetNavPointerTarget() => isViewingMap ? null : GetMenuTarget(menu => menu.mapButton);

    protected override void OnCreated()
    {
        ViewManager.screenLoadedEvent += OnScreenLoaded;
        ViewManager.activeScreenUnloadedEvent += OnScreenUnloaded;
        WorldMapScreen.onAnimationCompleteEvent += OnMapScreenAnimationComplete;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        ViewManager.screenLoadedEvent -= OnScreenLoaded;
        ViewManager.activeScreenUnloadedEvent -= OnScreenUnloaded;
        WorldMapScreen.onAnimationCompleteEvent -= OnMapScreenAnimationComplete;
    }

    private void OnScreenLoaded(BaseScreen screen)
    {
        if (screen is not WorldMapScreen map || !isActive)
            return;
        m_mapScreen = map;
        SkipMessages(openingMessages);
        // Whoever has seen the way already doesn't see it again.
        m_hasFinishedAnimation = map.GetFurthestPrestigeLevel() >= PrestigeManager.instance.GetTotalPrestigeLevel();
        SetMapCellsClaimable(m_hasFinishedAnimation);
        SpeakOfMap();
    }

    private void OnMapScreenAnimationComplete(WorldMapScreen map)
    {
        if (map != m_mapScreen)
            return;
        m_hasFinishedAnimation = true;
        SetMapCellsClaimable(true);
        StartSteps(SpeakOfArrival());
    }

    /// <summary>Whoever still reads isn't interrupted.</summary>
    private IEnumerator<Wait> SpeakOfArrival()
    {
        yield return Wait.Until(() => !isSpeaking);
        m_mapScreen?.ShowChest();
        SpeakOfMap();
    }

    /// <summary>Whoever has taken the chest by himself knows all that there is to know.</summary>
    private void SpeakOfMap()
    {
        if (m_mapScreen != null && m_hasFinishedAnimation && !mapCells.Exists(cell => cell.CanClaimReward()))
            OnFinished(track: true);
        else
            Speak();
    }

    private void OnScreenUnloaded()
    {
        if (m_mapScreen != null)
            StopSpeaking();
        m_mapScreen = null;
    }

    /// <summary>The chest comes when the keeper has arrived.</summary>
    private void SetMapCellsClaimable(bool claimable)
    {
        foreach (var cell in mapCells)
        {
            cell.mapNode?.rewardsButton?.Object.SetActive(claimable && cell.CanClaimReward());
            cell.mapNode?.progressBarButton?.Object.SetActive(claimable && cell.CanClaimReward());
        }
    }
}
