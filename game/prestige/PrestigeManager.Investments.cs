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
