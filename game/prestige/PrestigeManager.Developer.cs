using Moonforge.Economy;
using Moonforge.Production;
using Moonforge.Workers;

namespace Moonforge.Prestige;

/// <summary>For developers: trains workers and automates investments as far as a level asks for it.</summary>
public sealed partial class PrestigeManager
{
    public void AutomatePrestigeLevel(int prestigeLevel)
    {
        foreach (var investment in GetPrestigeInvestmentConfigs(prestigeLevel) ?? [])
            AutomateInvestment(investment, prestigeLevel, unlockAutomation: prestigeLevel == GetTotalPrestigeLevel());
    }

    public void AutomateInvestment(PrestigeInvestmentConfig? investment, int prestigeLevel, bool unlockAutomation)
    {
        if (investment?.name is not { } name)
            return;
        var automation = GetAutomationConfig(prestigeLevel, name);
        foreach (var (workerName, level) in automation?.workerLevels ?? [])
        {
            if (WorkerManager.instance.GetWorker(workerName, createIfEmpty: true) is { } worker)
                worker.level = Math.Max(worker.level, level);
        }
        if (InvestmentManager.instance.GetInvestment(name, createIfEmpty: true) is { } model)
            model.level = Math.Max(model.level, 1);
        if (!unlockAutomation)
            return;
        if (automation != null)
            ResourceManager.instance.ModifyResourceAmount(ResourceName.POINTS, automation.unlockCost);
        else
            Log.Warning("Failed to modify resource wallet Points; automationConfig is not set", this);
        InvestmentManager.instance.UnlockAutomation(name);
    }
}
