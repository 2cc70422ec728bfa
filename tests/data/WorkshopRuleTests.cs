using Moonforge.Core;
using Moonforge.Prestige;
using Moonforge.Production;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Data;

/// <summary>What the tables of buildings must keep to, since a town would stand still otherwise.</summary>
public sealed class WorkshopRuleTests : GameTest
{
    [Fact]
    public void The_shipped_tables_keep_the_rules() => Assert.Empty(GetBrokenRules());

    [Theory]
    [InlineData("investment_templates/Workshop02", "speedCoefficient", "0", "Workshop02: levels don't make it faster")]
    [InlineData("investment_templates/Workshop02", "capacityCoefficient", "0", "Workshop02: levels don't make its loads larger")]
    [InlineData("investment_templates/Workshop02", "ranks[0].requiredLevel", "2", "Workshop02: its first rank isn't at level 1")]
    [InlineData("investment_templates/Lodge", "firstLevelFree", "false", "Lodge: its first level costs something")]
    [InlineData("investment_templates/Gate", "ranks[3]", "{ 'requiredLevel': 15, 'droneCountAdditive': 1 }", "Gate: it must have one carrier")]
    [InlineData("investment_types/Generator", "templateFileNames", "['Workshop01']", "Generator: 1 places, but there are levels with 12")]
    public void A_broken_rule_is_found_with_its_file(string file, string path, string value, string complaint)
    {
        using var data = new DataFiles();
        data.TakeShippedSettings();
        data.ChangeSetting(file, path, value);

        Assert.Contains(complaint, GetBrokenRules());
    }

    private static List<string> GetBrokenRules()
    {
        var config = ConfigManager.instance.GetConfig<InvestmentsConfig>()!;
        var broken = new List<string>();
        foreach (var (type, file) in config.investmentTypes!)
        {
            foreach (var template in config.GetInvestmentTypeConfig(type)!.templateFileNames!)
                broken.AddRange(CheckTemplate(type, template));
            if (type == InvestmentType.Generator)
                broken.AddRange(CheckPlaces(config, file));
        }
        return broken;
    }

    private static IEnumerable<string> CheckTemplate(InvestmentType type, string name)
    {
        var template = ConfigManager.instance.GetConfig<InvestmentTemplateConfig>("config/investment_templates", name)!;
        if (template.speedCoefficient <= 0)
            yield return name + ": levels don't make it faster";
        if (template.capacityCoefficient <= 0)
            yield return name + ": levels don't make its loads larger";
        if (template.ranks?[0].requiredLevel != 1)
            yield return name + ": its first rank isn't at level 1";
        if (type is not (InvestmentType.Collector or InvestmentType.Seller))
            yield break;
        if (!template.firstLevelFree)
            yield return name + ": its first level costs something";
        if (template.droneCount != 1 || template.ranks!.Exists(rank => rank.droneCountAdditive != 0))
            yield return name + ": it must have one carrier";
    }

    private static IEnumerable<string> CheckPlaces(InvestmentsConfig config, string typeFile)
    {
        var generators = config.investments!.Where(investment => investment.type == InvestmentType.Generator).Select(investment => investment.name);
        var needed = ConfigManager.instance.GetConfig<PrestigeConfig>()!.GetPrestigeLevelConfigs()!
            .Max(level => level.investments!.Count(investment => generators.Contains(investment.name)));
        var places = config.GetInvestmentTypeConfig(InvestmentType.Generator)!.templateFileNames!.Count;
        if (places < needed)
            yield return $"{typeFile}: {places} places, but there are levels with {needed}";
    }
}
