namespace Moonforge.Prestige;

/// <summary>Which investments a level has, and what they ask for. The indexes are built on first use.</summary>
public partial class PrestigeLevelConfig
{
    private Dictionary<string, PrestigeInvestmentConfig>? m_investmentsByName;
    private List<List<PrestigeInvestmentConfig>>? m_investmentsByCycle;

    public bool HasCycles() => prestigeCycleConfigs is { Count: > 0 };

    /// <summary>A cycle by its number, from 1 on.</summary>
    public PrestigeCycleConfig? GetCycleConfig(int cycle) => prestigeCycleConfigs?.ElementAtOrDefault(Math.Max(cycle - 1, 0));

    /// <summary>After the last comes the first.</summary>
    public int GetNextCycle(int cycle) => cycle < (prestigeCycleConfigs?.Count ?? 0) ? cycle + 1 : 1;

    public PrestigeInvestmentConfig? GetInvestmentConfigByName(string? name) =>
        string.IsNullOrEmpty(name) ? null : GetInvestmentConfigsByName().GetValueOrDefault(name);

    /// <summary>The first entry of a name counts.</summary>
    public Dictionary<string, PrestigeInvestmentConfig> GetInvestmentConfigsByName()
    {
        if (m_investmentsByName != null)
            return m_investmentsByName;
        m_investmentsByName = [];
        foreach (var investment in investments ?? [])
        {
            if (!string.IsNullOrEmpty(investment?.name))
                m_investmentsByName.TryAdd(investment.name, investment);
        }
        return m_investmentsByName;
    }

    /// <summary>None as long as nobody has asked for an investment.</summary>
    public List<string>? GetInvestmentNames() => m_investmentsByName?.Keys.ToList();

    /// <summary>What stands on the board during a cycle; without cycles that is everything.</summary>
    public List<PrestigeInvestmentConfig>? GetInvestmentConfigsByCycle(int cycle)
    {
        if (!HasCycles())
            return investments;
        m_investmentsByCycle ??= [.. prestigeCycleConfigs!.Select(GetActiveInvestments)];
        return m_investmentsByCycle.ElementAtOrDefault(cycle - 1);
    }

    public bool IsInvestmentActive(string? investmentName, int cycle) =>
        GetInvestmentConfigsByCycle(cycle)?.Exists(investment => investment?.name == investmentName) == true;

    /// <summary>The level that automation asks of a worker; 0 when it doesn't ask for that one.</summary>
    public int GetAutomationWorkerLevel(string? workerName)
    {
        const string FAILURE = "Failed to get worker automation level; ";
        if (string.IsNullOrEmpty(workerName))
            Log.Warning(FAILURE + "workerName is not set");
        else if (investments is not { Count: > 0 })
            Log.Warning(FAILURE + "investments is not set");
        else
            return investments.Select(investment => investment?.automation?.GetWorkerLevel(workerName) ?? 0).FirstOrDefault(level => level > 0);
        return 0;
    }

    public List<string>? GetAllAutomationWorkers() =>
        investments?.SelectMany(investment => investment?.GetAllAutomationWorkers() ?? []).ToList();

    private List<PrestigeInvestmentConfig> GetActiveInvestments(PrestigeCycleConfig? cycle) =>
        [.. (cycle?.activeInvestments ?? []).Select(GetInvestmentConfigByName).OfType<PrestigeInvestmentConfig>()];
}
