using Moonforge.Core;
using Moonforge.Production;

namespace Moonforge.Prestige;

/// <summary>An investment of a level.</summary>
[RecordFamily]
public class PrestigeInvestmentConfig
{
    [NameOf<InvestmentConfig>]
    public string? name;

    public PrestigeInvestmentAutomationConfig? automation;

    public List<string>? GetAllAutomationWorkers() => automation?.GetAllAutomationWorkers();
}
