using Moonforge.Board;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Production;
using Moonforge.Views;

namespace Moonforge.Tutorials;

/// <summary>Buy a building, and let it bring something in.</summary>
public class FTUETutorialInvestmentStep : FTUETutorialStep
{
    protected static InvestmentManager investments => InvestmentManager.instance;

    protected FTUETutorialInvestmentStepConfig? investmentStepConfig => config as FTUETutorialInvestmentStepConfig;

    protected string? investmentName => investmentStepConfig?.investmentName;

    protected BaseInvestmentLocator? place => ViewManager.instance.GetGameboard()?.GetInvestmentLocatorByName(investmentName);

    /// <summary>What the first messages ask for is done.</summary>
    protected virtual bool isBought => investments.IsInvestmentActive(investmentName);

    /// <summary>The building waits for a tap.</summary>
    private bool isWaiting => EnumUtil.Parse<InvestmentType>(investmentStepConfig?.investmentType) switch
    {
        InvestmentType.Generator => investments.GetInvestmentGeneratorState(investmentName) == InvestmentGeneratorState.Ready,
        InvestmentType.Collector => investments.GetInvestmentCollectorState(investmentName) == InvestmentCollectorState.Idle,
        InvestmentType.Seller => investments.GetInvestmentSellerState(investmentName) == InvestmentSellerState.Idle,
        _ => false,
    };

    public override IEnumerator<Wait> Initialize()
    {
        if (isBought)
            SkipMessages(investmentStepConfig?.narratorStepsPrePurchase ?? 0);
        return base.Initialize();
    }

    public override bool CanShowNarratorStep(int narratorStep) =>
        narratorStep <= investmentStepConfig?.narratorStepsPrePurchase || isBought;

    public override SceneObject? GetNavPointerTarget()
    {
        if (!isBought)
            return CanBuy(investmentName) ? place?.investmentUI?.tutorialPointerTarget : null;
        if (!isWaiting)
            return null;
        return place?.GetDrone(0)?.tutorialPointerTarget
            ?? place?.investmentScenery?.productionFillerContainer?.productionUIInstance?.tutorialPointerTarget;
    }

    public override string? GetNarratorTrackingStep(int narratorStep) =>
        investmentStepConfig is { } step && narratorStep == step.narratorStepsPrePurchase && narratorStep < step.narratorSteps
            ? step.narratorPrePurchaseTrackingStep
            : null;

    protected override void OnCreated()
    {
        InvestmentManager.investmentPurchasedEvent += OnInvestmentPurchased;
        InvestmentManager.investmentStorageModifiedEvent += OnInvestmentStorageModified;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        InvestmentManager.investmentPurchasedEvent -= OnInvestmentPurchased;
        InvestmentManager.investmentStorageModifiedEvent -= OnInvestmentStorageModified;
    }

    protected virtual void OnInvestmentPurchased(string purchasedName, List<IReward>? rewards, bool rankedUp, bool unlocked)
    {
        if (purchasedName != investmentName || !initialized)
            return;
        // Whoever is quicker than the guide isn't told to do what is done.
        SkipMessages(investmentStepConfig!.narratorStepsPrePurchase);
        if (isActive && !isSpeaking)
            Speak();
        Track(investmentStepConfig.onPurchaseTrackingStep);
    }

    private void OnInvestmentStorageModified(string modifiedName, double delta)
    {
        if (initialized && modifiedName == investmentName && investments.GetInvestmentStorage(investmentName) > investmentStepConfig!.productionRequirement)
            OnFinished(track: true);
    }
}
