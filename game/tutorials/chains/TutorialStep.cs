using Moonforge.Board;
using Moonforge.Collections;
using Moonforge.Content;
using Moonforge.Economy;
using Moonforge.Engine.UI;
using Moonforge.LiveOps;
using Moonforge.Production;
using Moonforge.Rules;
using Moonforge.Session;
using Moonforge.Views;

namespace Moonforge.Tutorials;

/// <summary>
/// Says a word, points at one thing, and ends when the player has done it; then comes the next one. What is remembered is
/// how far the whole chain has come.
/// </summary>
public sealed class TutorialStep : PointerGuidedNarratorTutorial
{
    private bool m_stepComplete;
    private Button? m_targetButton;
    private InvestmentScenery? m_investmentSceneryEventSource;

    /// <summary>What it makes is to pay for something at the workbench.</summary>
    private InvestmentConfig? m_craftingGeneratorConfig;

    private TutorialStepConfig? tutorialStepConfig => config as TutorialStepConfig;

    private bool isAboutStall =>
        tutorialStepConfig?.stepCompletionEvent == TutorialStepCompletionEvents.GeneratorInvestmentSceneryTappedAtPlotIndex;

    private bool isAboutMenu => tutorialStepConfig?.stepCompletionEvent == TutorialStepCompletionEvents.MenuNavigationButtonClicked;

    /// <summary>The way there begins with the menu.</summary>
    private bool isInMenu => tutorialStepConfig?.stepCompletionEvent
        is TutorialStepCompletionEvents.ShopNavigationButtonClicked or TutorialStepCompletionEvents.EventNavigationButtonClicked;

    private static GameboardBottomPanel? menu => ViewManager.instance.GetGameboardPanel()?.bottomHUDPanel?.bottomPanelInstance;

    public override IEnumerator<Wait> Initialize()
    {
        if (tutorialStepConfig is not { } step)
        {
            Log.Warning("Could not Initiate TutorialStep, config is null", this);
            yield break;
        }
        if (step.preMarkEventDialogInterstitialSeen && UserEventManager.instance.GetEligibleScheduleConfig() is { } schedule)
            UserManager.instance.SetFlag(UserEventManager.HAS_SEEN_EVENT_INTERSTITIAL_FLAG + schedule.name, true);
        if (step.displayQiroSignDialog)
        {
            // Whoever asks for it gets it at once; by itself it comes in a quiet moment.
            if (!string.IsNullOrEmpty(step.tutorialTrackingName))
                yield return Wait.Until(IsQuiet);
            DisplayQiroSignDialog();
        }
        if (isAboutStall)
            FollowScenery(step.plotIndex);
        if (step.stepCompletionEvent == TutorialStepCompletionEvents.CanCraftResourceRecipe)
            m_craftingGeneratorConfig = FindGenerator();
        ForceRefreshPointer();
        yield return StartSteps(base.Initialize());
    }

    public override void OnFinished(bool track)
    {
        if (hasEnded)
            return;
        var tutorials = TutorialManager.instance;
        if (!string.IsNullOrEmpty(tutorialStepConfig?.tutorialTrackingName))
        {
            if (tutorials.GetTutorialConfig(tutorialStepConfig.tutorialTrackingName) is { } tracked)
                tutorials.FinishTutorialConfig(tracked, track);
            // What ended before it began would only begin again.
            if (track)
                tutorials.TryTriggerTrackedTutorials();
        }
        if (!string.IsNullOrEmpty(tutorialStepConfig?.nextTutorialStepName))
            tutorials.TryTriggerTutorial(tutorialStepConfig.nextTutorialStepName);
        base.OnFinished(track: false);
    }

    /// <summary>Nobody talks into what the player is busy with or what others say, or of a stall that isn't there yet.</summary>
    public override bool CheckCanInitialize() => tutorialStepConfig is not { narratorSteps: > 0, displayedDialogName: null }
        || (FTUETutorial.IsPlayerFree() && ViewManager.instance.speech == null
            && (!isAboutStall || InvestmentManager.instance.IsInvestmentActive(FindGenerator()?.name)));

    /// <summary>What is spoken of comes into the middle, clear of who speaks.</summary>
    public override void PreInitialize()
    {
        if (isAboutStall && FindGenerator()?.name is { } stall)
            ViewManager.instance.GetGameboardPanel()?.ScrollToInvestment(stall);
    }

    /// <summary>The menu has other ways to be opened than its button, and the player may know by now what there is to learn.</summary>
    public override bool CheckIsFinished() => m_stepComplete
        || (isAboutMenu && menu?.IsOpen() == true)
        || !PrerequisiteHelper.CheckPrerequisites(config?.prereqs);

    /// <summary>The button may come later, or be made anew.</summary>
    public override SceneObject? GetNavPointerTarget()
    {
        var button = FindButton();
        if (button != m_targetButton)
        {
            m_targetButton?.Clicked -= Complete;
            m_targetButton = button;
            m_targetButton?.Clicked += Complete;
        }
        // All guides point at the same place of the menu, also when it was closed again.
        return isAboutMenu || (isInMenu && menu?.IsOpen() != true) ? menu?.pointerTarget : button?.Object;
    }

    public void ForceRefreshPointer() => RefreshNavPointer();

    public void DisplayQiroSignDialog() => DialogHelper.DisplayQiroSignInviteNarratorDialog();

    public override void DisplayNarratorDialog(string? localizationKey, IReadOnlyDictionary<string, string>? localizationReplacements)
    {
        var replacements = new Dictionary<string, string>(localizationReplacements ?? new Dictionary<string, string>());
        foreach (var (token, target) in tutorialStepConfig?.narratorReplacements ?? [])
        {
            if (target == TutorialNarratorReplacementTarget.InvestmentResourceNameAtPlotIndex && FindGenerator()?.GetResource() is { } resource)
                replacements[token] = LocalizationManager.instance.GetResourceName(resource);
        }
        if (tutorialStepConfig is { appendEventTagForLocalization: true } step)
            localizationKey = $"{step.name}_{UserEventManager.instance.activatedTemplate?.name}";
        base.DisplayNarratorDialog(localizationKey, replacements);
    }

    protected override void OnCreated()
    {
        ViewManager.screenLoadedEvent += OnScreenLoaded;
        BaseDialog.OnDialogClosed += OnDialogClosed;
        InvestmentManager.investmentStorageModifiedEvent += OnInvestmentStorageModified;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        ViewManager.screenLoadedEvent -= OnScreenLoaded;
        BaseDialog.OnDialogClosed -= OnDialogClosed;
        InvestmentManager.investmentStorageModifiedEvent -= OnInvestmentStorageModified;
        m_targetButton?.Clicked -= Complete;
        m_investmentSceneryEventSource?.SceneryClickedDelegates -= Complete;
    }

    private static bool IsQuiet() =>
        FTUETutorial.IsPlayerFree() && ViewManager.instance.speech == null && TutorialManager.instance.GetActiveFTUE() == null;

    private Button? FindButton() => (tutorialStepConfig?.stepCompletionEvent switch
    {
        TutorialStepCompletionEvents.MenuNavigationButtonClicked => menu?.menuButton?.Object,
        TutorialStepCompletionEvents.ShopNavigationButtonClicked => menu?.shopButton?.Object,
        TutorialStepCompletionEvents.EventNavigationButtonClicked => menu?.eventButton?.Object,
        TutorialStepCompletionEvents.CraftingButtonClicked => FindWorkbenchButton(),
        TutorialStepCompletionEvents.CraftingAvailableResourceTradeButtonClicked =>
            (ViewManager.instance.activeDialog as CraftingDialog)?.GetAvailableTradeButtonForRecipe(CraftRecipeType.Resource),
        _ => null,
    })?.GetComponent<Button>();

    private static SceneObject? FindWorkbenchButton() =>
        ViewManager.instance.GetGameboardPanel()?.Object.GetComponentsBelow<CraftingFeatureButton>().FirstOrDefault()?.Object;

    private InvestmentConfig? FindGenerator() =>
        InvestmentManager.instance.GetActiveGeneratorConfigsByBoardPosition()?.ElementAtOrDefault(tutorialStepConfig!.plotIndex);

    private void FollowScenery(int plotIndex)
    {
        m_investmentSceneryEventSource = ViewManager.instance.GetGameboard()?.generatorLocators.ElementAtOrDefault(plotIndex)?.investmentScenery;
        m_investmentSceneryEventSource?.SceneryClickedDelegates += Complete;
    }

    /// <summary>The price of the cheapest blueprint that a resource pays for; there may be none.</summary>
    private static double GetCheapestPrice(string? resourceName) =>
        (CraftingManager.instance.GetRecipieConfigsInType(CraftRecipeType.Resource) ?? [])
            .Where(recipe => recipe.GetRewards(0)?.FirstOrDefault() is ResourceReward { resourceName: ResourceName.UPGRADE_TOKEN })
            .Select(recipe => recipe.GetCosts(1) is [ResourceCost cost, _, ..] && cost.resourceName == resourceName ? cost.amount : double.MaxValue)
            .DefaultIfEmpty(double.MaxValue).Min();

    private void Complete() => m_stepComplete = true;

    private void OnInvestmentStorageModified(string investmentName, double delta) =>
        m_stepComplete |= initialized && investmentName == m_craftingGeneratorConfig?.name
            && InvestmentManager.instance.GetInvestmentStorage(investmentName) >= GetCheapestPrice(m_craftingGeneratorConfig.GetResource());

    private void OnScreenLoaded(BaseScreen screen) => ForceRefreshPointer();

    private void OnDialogClosed(BaseDialog dialog)
    {
        ForceRefreshPointer();
        // What closes before the step begins isn't its own.
        m_stepComplete |= initialized && tutorialStepConfig?.stepCompletionEvent switch
        {
            TutorialStepCompletionEvents.DialogClosed => true,
            TutorialStepCompletionEvents.NarratorDialogClosed => dialog is NarratorDialog,
            _ => false,
        };
    }
}
