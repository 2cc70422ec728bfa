using Moonforge.Content;
using Moonforge.Production;

namespace Moonforge.Prestige;

/// <summary>What the levels have on their boards, and what automation asks for there.</summary>
public sealed partial class PrestigeManager
{
    /// <summary>Whether it stands on the present board, bought or not.</summary>
    public bool IsInvestmentActive(string? investmentName)
    {
        if (activeLevelConfig != null)
            return activeLevelConfig.IsInvestmentActive(investmentName, GetPrestigeCycle());
        Log.Warning("Failed to check if investment is active; activeLevelConfig is not set", this);
        return false;
    }

    /// <summary>The first level that has it on its board; 0 when none has.</summary>
    public int GetOpeningLevel(string? investmentName) =>
        1 + (GetPrestigeLevelConfigs()?.FindIndex(level => level?.investments?.Exists(investment => investment.name == investmentName) == true) ?? -1);

    /// <summary>Its name, and if it stands further up the road, where that is.</summary>
    public string DescribeInvestment(string? investmentName)
    {
        var name = InvestmentManager.instance.GetLocalizedName(investmentName);
        var level = GetOpeningLevel(investmentName);
        return level <= GetTotalPrestigeLevel() ? name : LocalizationManager.instance.GetText(
            "LaterInvestment", new Dictionary<string, string> { ["investment"] = name, ["level"] = level.ToString() });
    }

    public List<PrestigeInvestmentConfig>? GetActiveInvestmentConfigs() =>
        activeLevelConfig?.GetInvestmentConfigsByCycle(GetPrestigeCycle());

    public PrestigeInvestmentConfig? GetActiveInvestmentConfig(string? name) => activeLevelConfig?.GetInvestmentConfigByName(name);

    public List<PrestigeInvestmentConfig>? GetPrestigeInvestmentConfigs(int prestigeLevel) => GetLevelConfig(prestigeLevel)?.investments;

    public PrestigeInvestmentAutomationConfig? GetActiveInvestmentAutomationConfig(string? name) =>
        GetActiveInvestmentConfig(name)?.automation;

    public PrestigeInvestmentAutomationConfig? GetAutomationConfig(int prestigeLevel, string? name) =>
        GetLevelConfig(prestigeLevel)?.GetInvestmentConfigByName(name)?.automation;

    public Dictionary<string, int>? GetWorkerAutomationRequirements(int prestigeLevel, string? name) =>
        GetAutomationConfig(prestigeLevel, name)?.workerLevels;

    public int GetWorkerAutomationLevelRequirement(int prestigeLevel, string? name, string? workerName) =>
        GetAutomationConfig(prestigeLevel, name)?.GetWorkerLevel(workerName) ?? 0;

    public List<string>? GetAutomationWorkers(int prestigeLevel, string? name) =>
        GetAutomationConfig(prestigeLevel, name)?.GetAllAutomationWorkers();

    public List<string>? GetAutomationWorkersInPrestigeLevel(int prestigeLevel) =>
        GetLevelConfig(prestigeLevel)?.GetAllAutomationWorkers();
}
