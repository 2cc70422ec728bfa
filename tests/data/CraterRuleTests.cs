using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Prestige;
using Moonforge.Production;
using Moonforge.Tests.Harness;
using Moonforge.Trophies;
using Moonforge.Workers;

namespace Moonforge.Tests.Data;

/// <summary>What the tables of people and craters must keep to, since a player could never go on otherwise.</summary>
public sealed class CraterRuleTests : GameTest
{
    [Fact]
    public void The_shipped_tables_keep_the_rules() => Assert.Empty(GetBrokenRules());

    [Theory]
    [InlineData("WorkersConfig", "levels.cardCosts[0]", "2", "WorkersConfig: the first card must bring the worker")]
    [InlineData("WorkersConfig", "levels.investmentProductionMultipliers.Rare[1]", "2.5", "WorkersConfig Rare: 2.5 is no whole factor")]
    [InlineData("workers/People", "[Isolde].rarity", "'Common'", "InvestmentsConfig PorterLodge: several workers are Common")]
    [InlineData("InvestmentsConfig", "investments[DustSieve].workers[0]", "'Nell'", "InvestmentsConfig Nell: works in LanternStall, DustSieve")]
    [InlineData("PrestigeConfig", "mapConfigs[Farside].prestigeLevels", "3", "PrestigeConfig: the districts have 11 levels, the list has 12")]
    [InlineData("prestige/Craters", "[Kiln Row].prestige", "4", "Craters Kiln Row: it is number 3")]
    [InlineData("prestige/Craters", "[Kiln Row].targetQuestCompletions", "0", "Craters Kiln Row: no quest leads out of it")]
    [InlineData("prestige/Craters", "[Kiln Row].productionBonus", "0.5", "Craters Kiln Row: its bonus is below 1")]
    [InlineData("prestige/Craters", "[The Great Forge].prestigeCycleConfigs", "[]", "Craters The Great Forge: the last one needs cycles")]
    [InlineData("prestige/Craters", "[The Great Forge].prestigeCycleConfigs[1].cyclePeriod", "0", "Craters The Great Forge: cycle 2 has no length")]
    [InlineData("LootsConfig", "onPrestigeRewards.11[0].ruleConfigs[0].maxRewardAmount", "1e10", "LootsConfig: a WorkerOnPrestigeRewardRuleConfig has no largest amount")]
    [InlineData("trophies/Quests", "[Crater01_01].$type", "'WorkerQuestTrophyConfig'", "Quests Crater01_01: nobody can be trained on demand")]
    public void A_broken_rule_is_found_with_its_file_and_record(string file, string path, string value, string complaint)
    {
        using var data = new DataFiles();
        data.TakeShippedSettings();
        data.ChangeSetting(file, path, value);

        Assert.Contains(complaint, GetBrokenRules());
    }

    private static List<string> GetBrokenRules()
    {
        var configs = ConfigManager.instance;
        var people = configs.GetConfig<WorkersConfig>()!;
        var craters = configs.GetConfig<PrestigeConfig>()!;
        return
        [
            .. CheckLevels(people.levels!),
            .. CheckPosts(people),
            .. CheckRoad(craters),
            .. craters.GetPrestigeLevelConfigs()!.SelectMany(CheckCrater),
            .. CheckLoot(),
            .. ConfigManager.instance.GetConfig<List<BaseTrophyConfig>>("config/trophies", "Quests")!
                .OfType<WorkerQuestTrophyConfig>().Select(quest => $"Quests {quest.GetName()}: nobody can be trained on demand"),
        ];
    }

    private static IEnumerable<string> CheckLevels(WorkerLevelsConfig levels)
    {
        if (levels.GetCardCost(1) != 1)
            yield return "WorkersConfig: the first card must bring the worker";
        foreach (var (rarity, factors) in levels.investmentProductionMultipliers!)
        {
            foreach (var factor in factors.Where(factor => factor != Math.Floor(factor)))
                yield return FormattableString.Invariant($"WorkersConfig {rarity}: {factor} is no whole factor");
        }
    }

    private static IEnumerable<string> CheckPosts(WorkersConfig people)
    {
        var rarities = people.workerFileNames!.Keys
            .SelectMany(file => ConfigManager.instance.GetConfig<List<WorkerConfig>>("config/workers", file)!)
            .ToDictionary(worker => worker.name!, worker => worker.rarity);
        var posts = ConfigManager.instance.GetConfig<InvestmentsConfig>()!.investments!
            .SelectMany(investment => investment.workers ?? [], (investment, worker) => (investment.name, worker)).ToList();
        return
        [
            .. from post in posts.GroupBy(post => (post.name, rarity: rarities[post.worker]))
               where post.Count() > 1
               select $"InvestmentsConfig {post.Key.name}: several workers are {post.Key.rarity}",
            .. from worker in posts.GroupBy(post => post.worker, post => post.name)
               where worker.Count() > 1
               select $"InvestmentsConfig {worker.Key}: works in {string.Join(", ", worker)}",
        ];
    }

    private static IEnumerable<string> CheckRoad(PrestigeConfig config)
    {
        var levels = config.GetPrestigeLevelConfigs()!;
        if (config.mapConfigs!.Sum(district => district.prestigeLevels) is var covered && covered != levels.Count)
            yield return $"PrestigeConfig: the districts have {covered} levels, the list has {levels.Count}";
        if (!levels[^1].HasCycles())
            yield return $"{config.prestigeLevelConfigsFilename} {levels[^1].name}: the last one needs cycles";
    }

    private static IEnumerable<string> CheckCrater(PrestigeLevelConfig crater, int index)
    {
        var place = $"Craters {crater.name}: ";
        if (crater.prestige != index + 1)
            yield return place + $"it is number {index + 1}";
        if (crater.targetQuestCompletions <= 0)
            yield return place + "no quest leads out of it";
        if (crater.productionBonus < 1)
            yield return place + "its bonus is below 1";
        for (var cycle = 1; cycle <= (crater.prestigeCycleConfigs?.Count ?? 0); cycle++)
        {
            if (crater.GetCycleConfig(cycle)!.cyclePeriod <= 0)
                yield return place + $"cycle {cycle} has no length";
        }
    }

    private static IEnumerable<string> CheckLoot()
    {
        var walk = new DataWalk();
        walk.Visit("LootsConfig", ConfigManager.instance.GetConfig<LootsConfig>());
        return walk.All(typeof(WorkerOnPrestigeRewardRuleConfig)).Cast<WorkerOnPrestigeRewardRuleConfig>()
            .Where(rule => rule.maxRewardAmount > int.MaxValue)
            .Select(rule => $"LootsConfig: a {rule.GetType().Name} has no largest amount");
    }
}
