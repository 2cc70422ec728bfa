using Moonforge.Core;
using Moonforge.Economy;

namespace Moonforge.Production;

/// <summary>The buildings of the town: what there is, what the player has made of it, and how far its work has come.</summary>
public sealed partial class InvestmentManager : ResettableManager<InvestmentManager>
{
    public delegate void InvestmentPurchasedDelegate(string investmentName, List<IReward>? rewards, bool rankedUp, bool unlocked);

    public static event InvestmentPurchasedDelegate? investmentPurchasedEvent;

    public static event Action<string>? investmentAutomationUnlockedEvent;

    /// <summary>A building holds so much more or less.</summary>
    public static event Action<string, double>? investmentStorageModifiedEvent;

    /// <summary>A building or its carrier does something else now.</summary>
    public static event Action<string>? investmentStateModifiedEvent;

    /// <summary>A generator that works by itself has finished loads while time was skipped.</summary>
    public static event Action<string>? onInvestmentAccelerateProductionByTimePeriod;

    /// <summary>The town begins anew, and nothing that is on its way may reach it.</summary>
    public static event Action? investmentsResetEvent;

    public InvestmentsConfig? config { get; private set; }

    public override IEnumerator<Wait> PreInitialize()
    {
        ClearConfigs();
        ClearStates();
        config = ConfigManager.instance.GetConfigForCurrentGameMode(template => template.GetInvestmentsConfig(), null, this);
        if (IsConfigMissing(config, "investment"))
            yield break;
        yield return Wait.NextFrame;
        AddInvestmentConfigs(config.investments);
        yield return Wait.NextFrame;
    }

    public override IEnumerator<Wait> Initialize()
    {
        if (IsAlreadyInitialized(initialized))
            yield break;
        ClearStates();
        SetBuyAmountIndex(GetBuyAmountIndexCounter(), triggerEvent: true);
        initialized = true;
        yield return Wait.NextFrame;
    }

    protected override void OnCreated()
    {
        IdleManager.onAccelerateProductionByTimePeriod += OnAccelerateProductionByTimePeriod;
        ResourceManager.resourceAmountModifiedEvent += OnResourceModified;
    }

    protected override void OnDestroyed()
    {
        IdleManager.onAccelerateProductionByTimePeriod -= OnAccelerateProductionByTimePeriod;
        ResourceManager.resourceAmountModifiedEvent -= OnResourceModified;
    }
}
