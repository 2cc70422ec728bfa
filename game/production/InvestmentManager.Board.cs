using Moonforge.Prestige;

namespace Moonforge.Production;

/// <summary>The order of the buildings on the board. It is worked out when the settings are loaded.</summary>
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

    private void OrderBoard(List<PrestigeInvestmentConfig> entries)
    {
        var investments = entries
            .Select(entry => investmentConfigsByName.GetValueOrDefault(entry?.name ?? "")).OfType<InvestmentConfig>().Distinct().ToList();
        foreach (var type in Enum.GetValues<InvestmentType>())
            m_boardOrder[type] = investments.FindAll(investment => investment.type == type);
    }
}
