using System.Numerics;
using Moonforge.Board;
using Moonforge.Economy;
using Moonforge.Hud;
using Moonforge.Prestige;
using Moonforge.Production;
using Moonforge.Views;

namespace Moonforge.Tutorials;

/// <summary>
/// One thing that a newcomer learns by doing it. It notices by itself that it is done, at any time; its phase tells it
/// when to speak, and lets it point.
/// </summary>
public abstract class FTUETutorialStep : PointerGuidedNarratorTutorial
{
    /// <summary>The phase that it belongs to.</summary>
    public FTUETutorial? parentTutorial { get; set; }

    /// <summary>Shows the way to a target that is out of view.</summary>
    public TutorialUIPointer? scrollNavPointer { get; private set; }

    public FTUETutorialStepConfig? stepConfig => config as FTUETutorialStepConfig;

    protected bool isActive => parentTutorial?.activeSteps.Contains(this) == true;

    /// <summary>Whether it speaks up whenever there is something to say, not only when its turn comes.</summary>
    protected virtual bool speaksUp => false;

    private bool canSpeakUp => speaksUp && isActive && ViewManager.instance.speech == null && FTUETutorial.IsPlayerFree();

    public override IEnumerator<Wait> Initialize()
    {
        initialized = true;
        if (stepConfig is { activateStepOnInitialization: true })
        {
            // At a start there may be something else to see first.
            if (!FTUETutorial.IsPlayerFree())
                yield return Wait.Until(FTUETutorial.IsPlayerFree);
            OnStepActivate();
        }
        yield return Wait.NextFrame;
    }

    public override bool CheckCanInitialize() => true;

    /// <summary>It is its turn.</summary>
    public virtual void OnStepActivate()
    {
        if (!isSpeaking)
            Speak();
    }

    public override void RefreshNavPointer()
    {
        base.RefreshNavPointer();
        if (canSpeakUp)
            StartSteps(SpeakUp());
    }

    public override void DisplayNarratorDialog(string? localizationKey, IReadOnlyDictionary<string, string>? localizationReplacements)
    {
        base.DisplayNarratorDialog(localizationKey, localizationReplacements);
        if (isSpeaking)
            parentTutorial?.BringIntoSight(this);
    }

    public override void OnNarratorDialogClose() => parentTutorial?.LookBack();

    public override void CompleteCurrentStep()
    {
        base.CompleteCurrentStep();
        parentTutorial?.OnNarratorStepComplete(this, narratorStepsCompleted);
    }

    /// <summary>The moment that analytics count when so many messages were read.</summary>
    public virtual string? GetNarratorTrackingStep(int narratorStep) => null;

    public void ShowScrollPointer(SceneObject panel, Vector2 place, Action<TutorialUIPointer> onClick)
    {
        if (!scrollNavPointer.Exists())
            scrollNavPointer = TutorialUIPointer.Create(TutorialManager.POINTER_TOP_DOWN_PREFAB_NAME, panel);
        scrollNavPointer?.SetOnClick(onClick);
        scrollNavPointer?.Object.LocalPosition = place;
        scrollNavPointer?.ShowWay(up: place.Y > panel.LocalRect.Center.Y);
    }

    public void HideScrollPointer()
    {
        if (scrollNavPointer.Exists())
            scrollNavPointer.SetActive(false);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        DestroyPointer(scrollNavPointer?.Object);
    }

    /// <summary>
    /// A way from the board: at first only the menu that it lies in. Whoever is being sent to a market there isn't called
    /// elsewhere.
    /// </summary>
    protected static SceneObject? GetMenuTarget(Func<GameboardBottomPanel, BaseNavigationButton?> findWay)
    {
        var menu = ViewManager.instance.GetGameboardPanel()?.bottomHUDPanel?.bottomPanelInstance;
        if (menu?.IsOpen() != true)
            return menu?.pointerTarget;
        return TutorialManager.instance.activeTutorials.Values.OfType<TutorialStep>().Any(step => step.navPointer?.Object is { ActiveInTree: true })
            ? null
            : findWay(menu)?.pointerTarget;
    }

    /// <summary>Whether there is enough for one more level of a building.</summary>
    protected static bool CanBuy(string? investmentName) =>
        ResourceManager.instance.GetResourceAmount(PrestigeManager.instance.GetTrackedResourceName()!)
            >= InvestmentManager.instance.GetInvestmentPurchaseCost(investmentName, 1);

    /// <summary>Says what may be said now.</summary>
    protected void Speak() => DisplayNarratorDialog(null, null);

    /// <summary>Messages up to here are out of date, read or not.</summary>
    protected void SkipMessages(int count)
    {
        if (narratorStepsCompleted >= count)
            return;
        narratorStepsCompleted = count;
        StopSpeaking();
    }

    /// <summary>Not at once: who closes all dialogs would find a new one each time, and never end.</summary>
    private IEnumerator<Wait> SpeakUp()
    {
        yield return Wait.NextFrame;
        if (canSpeakUp)
            Speak();
    }

    protected void Track(string? trackingStep)
    {
        if (parentTutorial != null)
            FTUETutorial.TrackTutorialStep(trackingStep);
    }
}
