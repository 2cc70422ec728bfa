using Moonforge.Core;
using Moonforge.Production;

namespace Moonforge.Tutorials;

/// <summary>A building to be bought, and to be put to work.</summary>
public class FTUETutorialInvestmentStepConfig : FTUETutorialStepConfig
{
    public string? investmentType;

    [NameOf<InvestmentConfig>]
    public string? investmentName;

    /// <summary>Done as soon as the building has more than that in store.</summary>
    public int productionRequirement;

    /// <summary>How many messages come before the purchase.</summary>
    public int narratorStepsPrePurchase;

    public string? narratorPrePurchaseTrackingStep;

    public string? onPurchaseTrackingStep;
}
