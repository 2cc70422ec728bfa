using Moonforge.Economy;
using Moonforge.Prestige;
using Moonforge.Views;

namespace Moonforge.Tutorials;

/// <summary>Find the way home, put a first thing into the yard, and show it to others.</summary>
public sealed class FTUETutorialHomebaseStep : FTUETutorialStep
{
    /// <summary>The last message that may be told by now.</summary>
    private int m_reachedMessage;

    private int openingMessages => homebaseStepConfig?.preHomebaseNarratorSteps ?? 0;

    private static HomebaseScreen? homebaseScreen => ViewManager.instance.activeScreen as HomebaseScreen;

    private FTUETutorialHomebaseStepConfig? homebaseStepConfig => config as FTUETutorialHomebaseStepConfig;

    /// <summary>On top of the things to choose from.</summary>
    public override float speakerHeight => homebaseScreen is { isWidgetOpen: true, homebaseWidget: { } widget }
        ? Math.Max(0, widget.Object.Height + widget.Object.AnchoredPosition.Y)
        : 0;

    public override IEnumerator<Wait> Initialize()
    {
        m_reachedMessage = openingMessages;
        return base.Initialize();
    }

    public override bool CanShowNarratorStep(int narratorStep) => narratorStep <= m_reachedMessage;

    public override void CompleteCurrentStep()
    {
        base.CompleteCurrentStep();
        if (narratorStepsCompleted >= homebaseStepConfig?.narratorSteps)
            OnFinished(track: true);
    }

    public override SceneObject? GetNavPointerTarget()
    {
        if (homebaseScreen is not { } screen)
            return GetMenuTarget(menu => menu.homebaseButton);
        if (screen.isWidgetOpen)
            return screen.homebaseWidget is { hasButton: true } widget ? widget.tutorialPointerTarget : null;
        if (m_reachedMessage == homebaseStepConfig?.pretShareScreenNarratorSteps)
            return screen.tutorialPointerTarget;
        return m_reachedMessage == homebaseStepConfig?.postScreenLoadedNarratorSteps ? screen.highlightedSlot?.tutorialPointerTarget : null;
    }

    protected override void OnCreated()
    {
        ViewManager.screenLoadedEvent += OnScreenLoaded;
        ViewManager.activeScreenUnloadedEvent += OnScreenUnloaded;
        HomebaseWidget.widgetLoadedEvent += OnWidgetLoaded;
        HomebaseWidget.widgetUnloadEvent += OnWidgetUnloaded;
        HomebaseScreen.TapShareButtonEvent += OnShareButtonTouch;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        ViewManager.screenLoadedEvent -= OnScreenLoaded;
        ViewManager.activeScreenUnloadedEvent -= OnScreenUnloaded;
        HomebaseWidget.widgetLoadedEvent -= OnWidgetLoaded;
        HomebaseWidget.widgetUnloadEvent -= OnWidgetUnloaded;
        HomebaseScreen.TapShareButtonEvent -= OnShareButtonTouch;
    }

    private void OnScreenLoaded(BaseScreen screen)
    {
        if (screen is HomebaseScreen && isActive)
            StartSteps(Visit());
    }

    /// <summary>Once the yard is in view.</summary>
    private IEnumerator<Wait> Visit()
    {
        yield return Wait.Until(() => homebaseScreen != null);
        // Whoever has more keeps it, and whoever has the first thing already needs no more.
        var missing = homebaseStepConfig!.initCityCoinsGrant - ResourceManager.instance.GetResourceAmount(ResourceName.CITY_COIN);
        if (missing > 0 && !HomebaseManager.instance.IsItemOwned(homebaseStepConfig.itemToSelect))
            ResourceManager.instance.ModifyResourceAmount(ResourceName.CITY_COIN, missing);
        homebaseScreen!.HighlighSlot(homebaseStepConfig.slotIdToHighligth!);
        homebaseScreen.EnableAllSlots();
        GoOn(openingMessages, homebaseStepConfig.postScreenLoadedNarratorSteps);
    }

    private void OnWidgetLoaded()
    {
        if (!isActive || m_reachedMessage >= homebaseStepConfig!.postWidgetLoadedNarratorSteps)
            return;
        homebaseScreen?.homebaseWidget?.ScrollToItem(homebaseStepConfig.itemToSelect!);
        GoOn(homebaseStepConfig.postScreenLoadedNarratorSteps, homebaseStepConfig.postWidgetLoadedNarratorSteps);
    }

    private void OnWidgetUnloaded() =>
        GoOn(homebaseStepConfig!.postWidgetLoadedNarratorSteps, homebaseStepConfig.pretShareScreenNarratorSteps);

    private void OnShareButtonTouch() => GoOn(homebaseStepConfig!.pretShareScreenNarratorSteps, homebaseStepConfig.narratorSteps);

    /// <summary>Whoever just looks round learns it all the same in the end.</summary>
    private void OnScreenUnloaded()
    {
        if (!isActive)
            return;
        StopSpeaking();
        CompleteCurrentStep();
    }

    /// <summary>What was to be said until now is out of date, and there is more to say.</summary>
    private void GoOn(int readMessages, int reachedMessage)
    {
        if (!isActive || reachedMessage <= m_reachedMessage)
            return;
        m_reachedMessage = reachedMessage;
        SkipMessages(readMessages);
        Speak();
    }
}
