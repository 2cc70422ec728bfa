using Halvix;
using Moonforge.Content;
using Moonforge.Production;
using Moonforge.Rules;
using Moonforge.Views;

namespace Moonforge.Board;

/// <summary>What a building's ring shows: how long its work takes, how far it is, and whether it waits for a tap.</summary>
public static partial class InvestmentProductionUIHelper
{
    private static InvestmentManager investments => InvestmentManager.instance;

    private static CollectorDrone? collectorDrone => ViewManager.instance.GetGameboard()?.collectorLocator?.GetDrone<CollectorDrone>(0);

    private static SellerDrone? sellerDrone => ViewManager.instance.GetGameboard()?.sellerLocator?.GetDrone<SellerDrone>(0);

    public static bool CanDisplayRadialProgress(InvestmentConfig? investmentConfig) =>
        investmentConfig != null && investments.GetInvestmentLevel(investmentConfig.name) > 0;

    /// <summary>In seconds.</summary>
    public static float GetRadialProgressBarMaxValue(InvestmentConfig? investmentConfig)
    {
        switch (investmentConfig?.type)
        {
            case null:
                return 1;
            case InvestmentType.Generator:
                return Math.Max(ConvertUtil.ToSingle(investments.GetInvestmentCurrentTime(investmentConfig.name)), float.Epsilon);
            case InvestmentType.Collector:
                return GetCollectorTime(investmentConfig);
            case InvestmentType.Seller:
                return GetSellerTime(investmentConfig);
            default:
                Log.Warning($"Cannot get max value; {investmentConfig.type} is not supported");
                return 1;
        }
    }

    /// <summary>How many of these seconds the ring shows: from 0 up, or on the way out, from all down.</summary>
    public static double GetRadialProgressBarUpdateValue(InvestmentConfig? investmentConfig, float maxValue, double minValue = 0)
    {
        switch (investmentConfig?.type)
        {
            case null:
                return minValue;
            case InvestmentType.Generator:
                return GetGeneratorProgress(investmentConfig, maxValue);
            case InvestmentType.Collector:
                return GetCollectorProgress(investmentConfig, maxValue);
            case InvestmentType.Seller:
                return GetSellerProgress(investmentConfig, maxValue);
            default:
                Log.Warning($"Cannot get progress bar value; {investmentConfig.type} is not supported");
                return minValue;
        }
    }

    /// <summary>What counts down runs back.</summary>
    public static bool IsFillClockWise(InvestmentConfig? investmentConfig) => investmentConfig?.type switch
    {
        InvestmentType.Collector => investments.GetInvestmentCollectorState(investmentConfig.name)
            is not (InvestmentCollectorState.CollectFromGenerators or InvestmentCollectorState.Loading),
        InvestmentType.Seller => investments.GetInvestmentSellerState(investmentConfig.name)
            is not (InvestmentSellerState.Loading or InvestmentSellerState.Exiting),
        _ => true,
    };

    /// <summary>1 for what waits for a tap, 2 while its carriers are on their way, else 0.</summary>
    public static int GetAnimationStateForRadialProgress(InvestmentConfig? investmentConfig)
    {
        if (investmentConfig == null || investments.IsAutomationUnlocked(investmentConfig.name))
            return 0;
        return investmentConfig.type switch
        {
            InvestmentType.Generator => investments.GetInvestmentGeneratorState(investmentConfig.name) switch
            {
                InvestmentGeneratorState.Ready => 1,
                InvestmentGeneratorState.DronesTriggered => 2,
                _ => 0,
            },
            InvestmentType.Collector => investments.GetInvestmentCollectorState(investmentConfig.name)
                is InvestmentCollectorState.Idle or InvestmentCollectorState.Waiting ? 1 : 0,
            InvestmentType.Seller => investments.GetInvestmentSellerState(investmentConfig.name)
                is InvestmentSellerState.Idle or InvestmentSellerState.Waiting ? 1 : 0,
            _ => 0,
        };
    }

    /// <summary>Whoever could carry something, and finds nothing.</summary>
    public static bool IsWaitingForGoods(InvestmentConfig? investmentConfig) => investmentConfig?.type switch
    {
        InvestmentType.Collector => collectorDrone?.isWaitingForGoods == true,
        InvestmentType.Seller => sellerDrone?.isWaitingForGoods == true,
        _ => false,
    };

    public static string? GetInfoText(InvestmentConfig? investmentConfig)
    {
        if (investmentConfig == null)
            return null;
        var amount = investments.GetInvestmentCurrentCapacity(investmentConfig.name);
        if (investmentConfig.type != InvestmentType.Generator)
            return Describe("InvestmentStorageCapacity", investmentConfig, amount);
        var isReady = investments.GetInvestmentGeneratorState(investmentConfig.name) == InvestmentGeneratorState.Ready
            && !investments.IsAutomationUnlocked(investmentConfig.name);
        return investments.GetInvestmentGeneratorState(investmentConfig.name) == InvestmentGeneratorState.Off
            ? null
            : Describe(
                isReady ? "InvestmentDroneReady" : "InvestmentDroneGathering",
                investmentConfig,
                amount * (TraitUtil.GetInvestmentDroneCountTrait(investmentConfig.name!)?.traitValue ?? 1));
    }

    private static string Describe(string key, InvestmentConfig investmentConfig, double amount) =>
        LocalizationManager.instance.GetText(key, new Dictionary<string, string>
        {
            ["investment"] = investments.GetLocalizedName(investmentConfig.name),
            ["amount"] = StringUtil.Abbreviate(amount, 3, true),
        });
}
