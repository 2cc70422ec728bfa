using Moonforge.Prestige;

namespace Moonforge.Production;

/// <summary>Which buildings stand on the present board, and in which order. It is worked out when the settings are loaded.</summary>
public sealed partial class InvestmentManager
{
    private readonly Dictionary<InvestmentType, List<InvestmentConfig>> m_boardOrder = [];

    /// <summary>Callers don't change the list.</summary>
    public List<InvestmentConfig>? GetActiveInvestmentConfigsOfTypeByBoardPosition(InvestmentType type) => m_boardOrder.GetValueOrDefault(type);

    public List<InvestmentConfig>? GetActiveGeneratorConfigsByBoardPosition() =>
        GetActiveInvestmentConfigsOfTypeByBoardPosition(InvestmentType.Generator);

    public InvestmentConfig? GetFirstActiveInvestmentOfType(InvestmentType type) =>
        GetActiveInvestmentConfigsOfTypeByBoardPosition(type)?.FirstOrDefault();

    public InvestmentConfig? GetActiveCollectorConfig() => GetFirstActiveInvestmentOfType(InvestmentType.Collector);

    public InvestmentConfig? GetActiveSellerConfig() => GetFirstActiveInvestmentOfType(InvestmentType.Seller);

    /// <summary>The seller is first, the collector next, then come the generators; -1 for whatever has no place in the row.</summary>
    public int GetBoardPositionForInvestment(string? investmentName)
    {
        var investment = GetInvestmentConfig(investmentName);
        var index = investment == null ? -1 : GetActiveInvestmentConfigsOfTypeByBoardPosition(investment.type)?.IndexOf(investment) ?? -1;
        return investment?.type switch
        {
            InvestmentType.Generator when index >= 0 => index + 2,
            InvestmentType.Collector when index == 0 => 1,
            InvestmentType.Seller when index == 0 => 0,
            _ => -1,
        };
    }

    public PrestigePreviewInvestmentConfig? GetActivePrestigePreviewInvestmentConfig(string? investmentName) =>
        PrestigeManager.instance.GetActiveInvestmentConfig(investmentName) as PrestigePreviewInvestmentConfig;

    private void EnableInvestments()
    {
        var prestige = PrestigeManager.instance;
        if (prestige.activeLevelConfig == null)
        {
            Log.Error("Cannot set investment; activeLevelConfig is not set", this);
            return;
        }
        if (prestige.activeInvestments == null)
        {
            Log.Error("Cannot set investment; activeInvestments is not set", this);
            return;
        }
        OrderBoard(prestige.activeInvestments);
        enabledInvestmentConfigs = [];
        foreach (var entry in prestige.activeInvestments)
            EnableInvestment(entry?.name);
    }

    /// <summary>A generator gets the numbers of its place, so the same one is worth more further down the road.</summary>
    private void EnableInvestment(string? investmentName)
    {
        if (string.IsNullOrEmpty(investmentName))
        {
            Log.Error(
                $"Cannot set investment; prestigeInvestmentConfig is not set for prestige : {PrestigeManager.instance.activeLevelConfig?.name}",
                this);
            return;
        }
        if (!investmentConfigsByName.TryGetValue(investmentName, out var investment))
        {
            Log.Error($"Failed to get active investment; cannot find investment mapped to name : {investmentName}", this);
            return;
        }
        var index = investment.type == InvestmentType.Generator ? m_boardOrder[investment.type].IndexOf(investment) : 0;
        var templateName = config?.GetInvestmentTypeConfig(investment.type)?.GetTemplateFileName(index);
        if (string.IsNullOrEmpty(templateName))
        {
            Log.Warning("Cannot set invstment template; generatorTemplateName is not set", this);
            return;
        }
        investment.templateConfig = LoadInvestmentTemplateConfig(templateName);
        enabledInvestmentConfigs!.Add(investment);
    }

    private void OrderBoard(List<PrestigeInvestmentConfig> entries)
    {
        var investments = entries
            .Select(entry => investmentConfigsByName.GetValueOrDefault(entry?.name ?? "")).OfType<InvestmentConfig>().Distinct().ToList();
        foreach (var type in Enum.GetValues<InvestmentType>())
            m_boardOrder[type] = investments.FindAll(investment => investment.type == type);
    }
}
