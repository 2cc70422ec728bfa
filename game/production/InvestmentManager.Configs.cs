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

    /// <summary>In the order of the board.</summary>
    public List<string> enabledInvestmentNames { get; } = [];

    /// <summary>What the present level offers, in the order of the board; null until it is known.</summary>
    public List<InvestmentConfig>? enabledInvestmentConfigs { get; internal set; }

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
        var generatorCount = 0;
        foreach (var entry in prestige.activeInvestments)
            EnableInvestment(entry?.name, ref generatorCount);
    }

    /// <summary>A generator gets the numbers of its place, so the same one is worth more further down the road.</summary>
    private void EnableInvestment(string? investmentName, ref int generatorCount)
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
        var index = investment.type == InvestmentType.Generator ? generatorCount++ : 0;
        var templateName = config?.GetInvestmentTypeConfig(investment.type)?.GetTemplateFileName(index);
        if (string.IsNullOrEmpty(templateName))
        {
            Log.Warning("Cannot set invstment template; generatorTemplateName is not set", this);
            return;
        }
        investment.templateConfig = LoadInvestmentTemplateConfig(templateName);
        enabledInvestmentNames.Add(investmentName);
        enabledInvestmentConfigs!.Add(investment);
    }

    private void ClearConfigs()
    {
        investmentConfigsByName.Clear();
        investmentConfigsByType.Clear();
        templateConfigsByName.Clear();
        enabledInvestmentNames.Clear();
        enabledInvestmentConfigs = null;
        m_boardOrder.Clear();
    }
}
