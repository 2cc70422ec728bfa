using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Prestige;

namespace Moonforge.Production;

/// <summary>Which buildings there are, and which of them stand on the present board.</summary>
public sealed partial class InvestmentManager
{
    public Dictionary<string, InvestmentConfig> investmentConfigsByName { get; } = [];

    /// <summary>In the order of the file.</summary>
    public Dictionary<InvestmentType, List<InvestmentConfig>> investmentConfigsByType { get; } = [];

    public Dictionary<string, InvestmentTemplateConfig> templateConfigsByName { get; } = [];

    /// <summary>What the present level offers, in the order of the board; null until it is known.</summary>
    public List<InvestmentConfig>? enabledInvestmentConfigs { get; internal set; }

    public IEnumerable<string> enabledInvestmentNames => (enabledInvestmentConfigs ?? []).Select(investment => investment.name!);

    public InvestmentConfig? GetInvestmentConfig(string? investmentName)
    {
        if (string.IsNullOrEmpty(investmentName))
            return null;
        var found = investmentConfigsByName.GetValueOrDefault(investmentName);
        if (found == null)
            Log.Warning($"GetInvestmentConfig: Cannot find investment config for {investmentName}.", this);
        return found;
    }

    public InvestmentTypeConfig? GetInvestmentTypeConfig(InvestmentType type)
    {
        if (config == null)
        {
            Log.Warning("GetInvestmentTypeConfig: investment configs are null.", this);
            return null;
        }
        var found = config.GetInvestmentTypeConfig(type);
        if (found == null)
            Log.Warning($"GetInvestmentTypeConfig: Cannot find investment type config for {type}.", this);
        return found;
    }

    public List<InvestmentConfig>? GetInvestmentsByType(InvestmentType type) => investmentConfigsByType.GetValueOrDefault(type);

    public string GetLocalizedName(string? investmentName) =>
        LocalizationManager.instance.GetPrefixedText("InvestmentName_", investmentName);

    public InvestmentTemplateConfig? LoadInvestmentTemplateConfig(string? templateName)
    {
        if (string.IsNullOrEmpty(templateName))
            return null;
        if (templateConfigsByName.TryGetValue(templateName, out var held))
            return held;
        if (ConfigManager.instance.GetConfig<InvestmentTemplateConfig>("config/investment_templates", templateName) is { } loaded)
            return templateConfigsByName[templateName] = loaded;
        Log.Warning($"Unable to load investment template config {templateName}.", this);
        return null;
    }

    /// <summary>Takes up all buildings of a list, then puts those of the player's level on the board.</summary>
    public void AddInvestmentConfigs(List<InvestmentConfig>? investments)
    {
        if (investments is not { Count: > 0 })
            return;
        foreach (var investment in investments)
            AddInvestmentConfig(investment);
        // The player can be another one than when the craters were read.
        PrestigeManager.instance.RefreshActiveLevel();
        EnableInvestments();
    }

    private void AddInvestmentConfig(InvestmentConfig? investment)
    {
        if (investment == null)
            Log.Warning("AddInvestmentConfigs: investment config is null.", this);
        else if (string.IsNullOrEmpty(investment.name))
            Log.Warning("AddInvestmentConfigs: investment config is has an empty name.", this);
        else if (config?.GetInvestmentTypeConfig(investment.type) == null)
            Log.Warning($"AddInvestmentConfigs: investment type config for {investment.name} is null.", this);
        else if (!investmentConfigsByName.TryAdd(investment.name, investment))
            Log.Warning($"AddInvestmentConfigs: {investment.name} already exists.", this);
        else if (investmentConfigsByType.TryGetValue(investment.type, out var ofType))
            ofType.Add(investment);
        else
            investmentConfigsByType[investment.type] = [investment];
    }

    private void ClearConfigs()
    {
        investmentConfigsByName.Clear();
        investmentConfigsByType.Clear();
        templateConfigsByName.Clear();
        enabledInvestmentConfigs = null;
        m_boardOrder.Clear();
    }
}
