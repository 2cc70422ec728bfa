using Moonforge.Platform;
using Moonforge.Prestige;
using Moonforge.Rules;
using Moonforge.Session;
using Moonforge.Workers;

namespace Moonforge.Production;

/// <summary>What it takes on the present level to let a building run by itself.</summary>
public sealed partial class InvestmentManager
{
    public List<string>? GetWorkersForAutomation(string? investmentName) => GetAutomation(investmentName)?.GetAllAutomationWorkers();

    /// <summary>The level that the worker's own building asks for; 0 when it doesn't.</summary>
    public int GetWorkerLevelForAutomation(string? workerName) => WorkerManager.instance.GetWorkerAutomationLevel(workerName);

    public bool AreWorkerAutomationRequirementMet(string? investmentName) =>
        GetAutomation(investmentName)?.AreWorkerAutomationRequirementMet() == true;

    public bool CanUnlockAutomation(string? investmentName) =>
        !IsAutomationUnlocked(investmentName) && GetAutomation(investmentName)?.CanAutomate() == true;

    public double GetAutomationUnlockCost(string? investmentName) => GetAutomation(investmentName)?.unlockCost ?? 0;

    public bool UnlockAutomation(string? investmentName)
    {
        if (!CanUnlockAutomation(investmentName))
        {
            Log.Warning($"Cannot unlock automation for {investmentName}.", this);
            return false;
        }
        if (GetInvestmentConfig(investmentName) is not { name: { } name } investment)
        {
            Log.Warning($"investment config for {investmentName} is null.", this);
            return false;
        }
        if (GetInvestment(name, createIfEmpty: true) is not { } model)
        {
            Log.Warning($"investment model for {name} is null.", this);
            return false;
        }
        var record = new EconomyAnalyticsEvent { type = "Automate", context = name };
        Pay(GetAutomationUnlockCost(name));
        model.automated = true;
        Count(StatisticName.INVESTMENT_AUTOMATE_PREFIX, investment, 1);
        AnalyticsHelper.TrackEvent(record);
        investmentAutomationUnlockedEvent.Raise(name);
        SessionManager.instance.SaveUser();
        return true;
    }

    private static PrestigeInvestmentAutomationConfig? GetAutomation(string? investmentName) =>
        PrestigeManager.instance.GetActiveInvestmentAutomationConfig(investmentName);
}
