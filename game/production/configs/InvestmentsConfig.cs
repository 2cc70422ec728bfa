using Moonforge.Core;
using Moonforge.Rules;

namespace Moonforge.Production;

/// <summary>Every building that a game mode can have on its boards.</summary>
public class InvestmentsConfig
{
    /// <summary>The file of each type's settings.</summary>
    [ConfigFile("investment_types")]
    public Dictionary<InvestmentType, string>? investmentTypes;

    public List<InvestmentConfig>? investments;

    /// <summary>Conditions for the dialog that explains a building.</summary>
    public List<IPrerequisite>? infoDialogPrereqs;

    private readonly Dictionary<InvestmentType, InvestmentTypeConfig> m_investmentTypeConfigs = [];

    public InvestmentTypeConfig? GetInvestmentTypeConfig(InvestmentType type)
    {
        if (m_investmentTypeConfigs.TryGetValue(type, out var held))
            return held;
        if (investmentTypes != null
            && ConfigManager.instance.GetConfig<InvestmentTypeConfig>("config/investment_types", investmentTypes.GetValueOrDefault(type)) is { } loaded)
        {
            return m_investmentTypeConfigs[type] = loaded;
        }
        Log.Error($"Failed to get {nameof(InvestmentTypeConfig)}; missing data for {nameof(InvestmentType)} {type}");
        return null;
    }
}
