using Moonforge.Prestige;
using Moonforge.Production;
using Moonforge.Tests.Harness;
using Moonforge.Trophies;

namespace Moonforge.Tests.Data;

/// <summary>What the tables of quests and trophies must keep to, since a town would never get on otherwise.</summary>
public sealed class QuestRuleTests : GameTest
{
    private static InvestmentManager Buildings => InvestmentManager.instance;

    private static PrestigeManager Prestige => PrestigeManager.instance;

    private static TrophyManager Trophies => TrophyManager.instance;

    [Fact]
    public void The_shipped_tables_keep_the_rules() => Assert.Empty(GetBrokenRules());

    [Theory]
    [InlineData("trophies/Quests", "[Crater01_01].value", "201", "Quests Crater01_01: can't be done in crater 1")]
    [InlineData("trophies/Quests", "[Crater01_01].investment", "'MothGarden'", "Quests Crater01_01: can't be done in crater 1")]
    [InlineData("trophies/Quests", "[Crater02_01].value", "7", "Quests Crater02_01: can't be done in crater 2")]
    [InlineData("trophies/Quests", "[Crater02_03].sortOrder", "4", "Crater 2 has nothing for quest 3", "Quests Crater02_03, Crater02_04: each is quest 4 of crater 2")]
    [InlineData("trophies/Quests", "[Crater02_03].sortOrder", "17", "Crater 2 has nothing for quest 3", "Quests Crater02_03: never comes")]
    [InlineData("trophies/Quests", "[Any1_Earn_Workers].difficulty", "4", "Quests Any1_Earn_Workers: never comes")]
    [InlineData("prestige/Craters", "[First Light].targetQuestCompletions", "17", "Crater 1 has 16 of 17 quests", "Crater 1 has 16 tools for 17 quests")]
    [InlineData("QuestItemRewardsConfig", "[IcePick].requiredAmounts[2]", "4", "Crater 3 has 13 tools for 12 quests")]
    [InlineData("trophies/Daily", "[DailyVisit].rewards", "[]", "DailyVisit pays nothing")]
    public void A_broken_rule_is_found(string file, string path, string value, params string[] complaints)
    {
        using var data = new DataFiles();
        data.TakeShippedSettings();
        data.ChangeSetting(file, path, value);

        Assert.Empty(complaints.Except(GetBrokenRules()));
    }

    private List<string> GetBrokenRules()
    {
        Prestige.StartSteps(Prestige.PreInitialize());
        Trophies.StartSteps(Trophies.PreInitialize());
        QuestItemManager.instance.StartSteps(QuestItemManager.instance.PreInitialize());
        Frames(5);
        var broken = Trophies.trophyConfigsByName.Values
            .Where(trophy => trophy is DefaultTrophyConfig { rewards: not { Count: > 0 } })
            .Select(trophy => $"{trophy.GetName()} pays nothing").ToList();
        var coming = new HashSet<BaseQuestTrophyConfig>();
        for (var crater = 1; crater <= Prestige.GetMaxLevels(); crater++)
        {
            User.prestigeModel.prestigeLevel = crater;
            Buildings.StartSteps(Buildings.PreInitialize());
            Frames(5);
            broken.AddRange(CheckCrater(Prestige.activeLevelConfig!, coming));
        }
        broken.AddRange(GetQuests().Except(coming).Select(quest => $"Quests {quest.GetName()}: never comes"));
        return broken;
    }

    private static IEnumerable<BaseQuestTrophyConfig> GetQuests() =>
        Trophies.GetTrophyConfigsByType(TrophyType.QUEST)!.Cast<BaseQuestTrophyConfig>();

    /// <summary>Adds the quests that have a turn in the crater to those that come.</summary>
    private static IEnumerable<string> CheckCrater(PrestigeLevelConfig crater, HashSet<BaseQuestTrophyConfig> coming)
    {
        var place = $"Crater {crater.prestige} has ";
        var quests = GetQuests().Where(quest => Trophies.CheckPrerequisitesForTrophy(quest.GetName())).ToList();
        foreach (var quest in quests.Where(quest => !CanBeDone(quest)))
            yield return $"Quests {quest.GetName()}: can't be done in crater {crater.prestige}";

        var difficulties = crater.questDifficultyProgression!;
        for (var i = 0; i < difficulties.Count; i++)
        {
            var next = quests.FindAll(quest => difficulties[i] == 0 ? quest.sortOrder == i + 1 : quest.difficulty == difficulties[i]);
            coming.UnionWith(next);
            if (next.Count == 0)
                yield return place + $"nothing for quest {i + 1}";
            if (difficulties[i] == 0 && next.Count > 1)
                yield return $"Quests {string.Join(", ", next.Select(quest => quest.GetName()))}: each is quest {i + 1} of crater {crater.prestige}";
        }
        if (difficulties.Count < crater.targetQuestCompletions)
            yield return place + $"{difficulties.Count} of {crater.targetQuestCompletions} quests";

        // The barrier waits for all of them.
        var tools = QuestItemManager.instance.GetRandomRequiredQuestItemOrder(crater.prestige).Count;
        if (!crater.HasCycles() && tools != crater.targetQuestCompletions)
            yield return place + $"{tools} tools for {crater.targetQuestCompletions} quests";
    }

    /// <summary>Whether the buildings of the crater that is played have so much of it in them.</summary>
    private static bool CanBeDone(BaseQuestTrophyConfig quest) => quest is not InvestmentQuestTrophyConfig { action: BaseInvestmentQuestAction action } own
        || Buildings.enabledInvestmentNames
            .Where(building => own.investment is InvestmentQuestTrophyConfig.ANY_INVESTMENT || own.investment == building)
            .Sum(action.GetRemainingAmount) >= quest.GetObjective(1, null)!.GetRequiredAmount();
}
