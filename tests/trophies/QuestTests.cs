/*
 * Checks which quests a crater opens, what they ask for, how they are paid and what survives a
 * restart. The constructor writes settings for two small buildings, and each test that plays
 * passes its quests as JSON to Open, which writes the rest, starts the town and resets the
 * trophies. Tests then move statistics to make progress, call Claim to collect, and read the open
 * and finished quests from the user's data. Restart resets the trophies once more without building
 * a new town, so that saved progress meets settings that may have changed.
 */
using Moonforge.Core;
using Moonforge.Engine.Time;
using Moonforge.Production;
using Moonforge.Rules;
using Moonforge.Tests.Harness;
using Moonforge.Trophies;
using Moonforge.Tutorials;
using Moonforge.Workers;

namespace Moonforge.Tests.Trophies;

/// <summary>Quests of a crater with two buildings, and of the one behind it.</summary>
public sealed class QuestTests : SmallTownTest
{
    /// <summary>
    /// Fragments for the quests' JSON; the action also decides which quests are of a kind.
    /// </summary>
    private const string BUY = "\"action\": { \"$type\": \"InvestmentQuestBuyAction\" }";
    private const string RANK = "\"action\": { \"$type\": \"InvestmentQuestRankAction\" }";

    public QuestTests()
    {
        Data.Write("data/config/TutorialsConfig.json", """{ "prereqs": [{ "$type": "DisabledPrerequisite" }] }""");
        Data.Write("data/config/TrophiesConfig.json", """{ "trophyConfigFilenames": ["Quests"] }""");
        Data.Write("data/config/InvestmentsConfig.json", """
            {
                "investmentTypes": { "Generator": "Workshop" },
                "investments": [{ "name": "Mill", "type": "Generator" }, { "name": "Kiln", "type": "Generator" }]
            }
            """);
        Data.Write("data/config/investment_types/Workshop.json", """{ "templateFileNames": ["Small", "Small"] }""");
        // The single rank at level 6 is also where a building's levels end in these tests, which
        // What_is_drawn_can_be_done relies on.
        Data.Write("data/config/investment_templates/Small.json", """{ "ranks": [{ "requiredLevel": 6 }] }""");
    }

    private static TrophyManager Trophies => TrophyManager.instance;

    private static StatisticManager Statistics => StatisticManager.instance;

    /// <summary>
    /// Includes quests that are already claimed, in the order in which they were added, so Last
    /// gives the newest.
    /// </summary>
    private IEnumerable<string> Quests => User.trophies["Quest"].Keys;

    [Fact]
    public void Quests_come_in_turn_then_by_how_hard_they_are_and_never_two_of_a_kind()
    {
        // The list of difficulties is worked off from the front: each 0 takes the next quest by
        // sortOrder, each 1 draws one of difficulty 1. Second is written before First to show that
        // sortOrder decides and not the order in the settings.
        Open(
            "[0, 0, 1, 1, 1]",
            $$"""{ "name": "Second", "prestigeLevel": 1, "sortOrder": 2, {{BUY}}, "investment": "Kiln", "value": 5 }""",
            $$"""{ "name": "First", "prestigeLevel": 1, "sortOrder": 1, {{BUY}}, "investment": "Mill", "value": 1 }""",
            $$"""{ "name": "Elsewhere", "prestigeLevel": 2, "difficulty": 1, {{RANK}}, "investment": "Mill", "value": 1 }""",
            $$"""{ "name": "Buy", "prestigeLevel": 1, "difficulty": 1, {{BUY}}, "investment": "Any", "value": 1 }""",
            $$"""{ "name": "RankA", "prestigeLevel": 1, "difficulty": 1, {{RANK}}, "investment": "Any", "value": 1 }""",
            $$"""{ "name": "RankB", "prestigeLevel": 1, "difficulty": 1, {{RANK}}, "investment": "Any", "value": 2 }""");
        Assert.Equal(["First", "Second"], Quests.Take(2));
        // Buy is left out because First and Second are purchases too, and Elsewhere belongs to the
        // other crater.
        Assert.Contains(Quests.Last(), new[] { "RankA", "RankB" });

        // Both purchases are still open, and another quest to rank has to wait for its like.
        Statistics.ModifyStatistic("InvestmentPurchase_Mill", 1);
        Claim("First");
        // First stays among the keys after its claim, so three means that nothing was added.
        Assert.Equal(3, Quests.Count());
        Statistics.ModifyStatistic("InvestmentPurchase_Kiln", 5);
        Claim("Second");
        // With Second claimed no purchase is open any more, so Buy may follow, while the remaining
        // rank quest still waits.
        Assert.Equal("Buy", Quests.Last());
    }

    [Fact]
    public void A_quest_pays_once_however_often_its_button_is_pressed()
    {
        Open("[0, 0]", $$"""{ "name": "First", "prestigeLevel": 1, "sortOrder": 1, {{BUY}}, "investment": "Mill", "value": 1, {{Pays(10)}} }""");
        // Nothing was bought yet, so the claim has to fail without using up the reward.
        Assert.False(Claim("First"));
        Statistics.ModifyStatistic("InvestmentPurchase_Mill", 1);
        Assert.True(Claim("First"));
        Assert.False(Claim("First"));
        Assert.Equal(10, User.resources["Points"]);
        Assert.Equal(1, Statistics.GetStatisticCareerValue(StatisticName.TOTAL_QUESTS_COMPLETED));
    }

    [Fact]
    public void A_quest_that_comes_again_asks_for_more_and_counts_from_its_start()
    {
        Open("[1, 1, 1]", $$"""
            { "name": "Again", "prestigeLevel": 1, "difficulty": 1, "recurring": true, {{BUY}}, "investment": "Any", "value": 2, "growthRate": 3, {{Pays(1)}} }
            """);
        Statistics.ModifyStatistic("InvestmentPurchase_All", 2);
        Assert.True(Claim("Again"));
        // The finished quest is put aside under a name of its own, which frees the old name for
        // its next turn.
        Assert.Equal(["Again__A0", "Again"], Quests);
        // The next turn asks for 2 + 3 = 5, and the two purchases made before it began don't
        // count.
        Assert.Equal((5, 0), AmountsOf("Again"));
        Statistics.ModifyStatistic("InvestmentPurchase_All", 4);
        Assert.Equal((5, 4), AmountsOf("Again"));

        // Those that were put aside count after a restart, but not in another crater.
        Restart();
        Assert.Equal((1, 1), (Prestige.GetQuestsCompleted(), Prestige.GetQuestsAchieved()));
        Assert.Equal((5, 4), AmountsOf("Again"));

        // An update may have given the quest another name since.
        Trophies.RenameTrophy("Again", TrophyType.QUEST, "Again_Old");
        // The quest's count is kept in the statistic under the quest's name, so it has to be
        // renamed with the trophy to make the saved data look older than the settings.
        Statistics.RenameContextFromStatistic("InvestmentPurchase_All", "Again", "Again_Old");
        ConfigManager.instance.InvalidateCache();
        Restart();
        Assert.Equal((5, 4), AmountsOf("Again"));
        Trophies.ResetAllTrophies(TrophyType.QUEST, removeModel: true);
        Assert.Empty(Quests);
        // Removing the quests also removes the counts that the statistic kept for them.
        Assert.Empty(Statistics.GetStatistic("InvestmentPurchase_All")!.contexts!);
    }

    [Fact]
    public void What_a_quest_asks_for_is_settled_when_it_begins()
    {
        Open(
            "[0, 1]",
            $$"""{ "name": "First", "prestigeLevel": 1, "sortOrder": 1, {{BUY}}, "investment": "Mill", "value": 1 }""",
            $$"""{ "name": "Grows", "prestigeLevel": 1, "difficulty": 1, {{RANK}}, "investment": "Any", "value": 2, "growthRate": 3 }""");
        Statistics.ModifyStatistic("InvestmentPurchase_Mill", 1);
        Claim("First");
        Assert.Equal(1, Prestige.GetQuestsCompleted());
        // With one quest completed, working the amount out again could give 2 + 3 = 5. The cache
        // is emptied so that the restart reads the settings afresh, and the quest still has to ask
        // for 2.
        ConfigManager.instance.InvalidateCache();
        Restart();
        Assert.Equal((2, 0), AmountsOf("Grows"));
    }

    /// <summary>An update may ask for less than before, and then there may be nothing left to do.</summary>
    [Fact]
    public void A_quest_that_is_met_by_now_is_done_after_a_restart()
    {
        Open("[0]", $$"""{ "name": "First", "prestigeLevel": 1, "sortOrder": 1, {{BUY}}, "investment": "Mill", "value": 5 }""");
        // Brings the count up to 5 while the quest asks for 5, which stands for a lower demand;
        // the restart must notice that it is met.
        Statistics.SetStatisticValue(StatisticType.PRESTIGE, "InvestmentPurchase_Mill", null, 5);
        Restart();
        Assert.True(Trophies.HasUnclaimedRewards("First", TrophyType.QUEST));
        Assert.Equal(1, Prestige.GetQuestsAchieved());
    }

    /// <summary>A mill that is bought up to its last level can't be what the quest is about.</summary>
    [Theory]
    [InlineData(4, 0, "Mill", "Kiln")]
    [InlineData(4, 4, "Kiln")]
    [InlineData(7, 0, "Any")]
    public void What_is_drawn_can_be_done(int levels, int levelOfMill, params string[] expected)
    {
        User.investments["Mill"] = new InvestmentModel { level = levelOfMill };
        var drawn = new HashSet<string?>();
        // A low and a high chance pick from both ends of the candidates, so the set holds both
        // buildings when two are possible.
        foreach (var chance in new[] { 0.1, 0.9 })
        {
            // The quest drawn in the round before is saved with its building, so it has to go
            // before the next draw.
            User.trophies.Clear();
            RandomSource.Next = () => chance;
            Open("[1]", $$"""
                { "name": "Drawn", "prestigeLevel": 1, "difficulty": 1, "recurring": true, {{BUY}}, "investment": "Random", "value": {{levels}} }
                """);
            drawn.Add(((InvestmentQuestTrophyModel)User.trophies["Quest"]["Drawn"]).investmentName);
        }
        Assert.Equal(expected.Order(), drawn.Order());
    }

    /// <summary>Ann has learned all that this crater lets her learn.</summary>
    [Theory]
    [InlineData(1, "Bo")]
    [InlineData(3, "Any")]
    public void Who_is_drawn_can_still_be_trained(int levels, string expected)
    {
        // The craters set maxWorkerLevel to 2, so this worker can't rise further. Nobody can rise
        // by three levels, which is why the second case gives Any.
        User.workers["Ann"] = new WorkerModel { level = 2 };
        RandomSource.Next = () => 0;
        Open("[1]", $$"""
            {
                "$type": "WorkerQuestTrophyConfig", "name": "Train", "prestigeLevel": 1, "difficulty": 1,
                "action": { "$type": "WorkerQuestUpgradeAction" }, "worker": "Random", "value": {{levels}}
            }
            """);
        Assert.Equal(expected, ((WorkerQuestTrophyModel)User.trophies["Quest"]["Train"]).workerName);
    }

    [Fact]
    public void Analytics_get_the_numbers_and_the_words_of_a_name()
    {
        var quest = new WorkerQuestTrophyConfig { worker = "Ann", action = new WorkerQuestUpgradeAction(), prestigeLevel = 3, difficulty = 2 };
        quest.GetIdAndDescription(out var id, out var description);
        // No name is set, so it is put together from the action, the worker and the numbers, with
        // 3 for prestigeLevel and 2 for difficulty. The id takes the numbers, the description the
        // words before them.
        Assert.Equal(("Worker_Upgrade_Ann_3_2_0", "3_2_0", "Worker_Upgrade_Ann"), (quest.GetName(), id, description));
    }

    /// <summary>
    /// Gives a property without braces around it, to be put inside a quest's object.
    /// </summary>
    private static string Pays(int amount) =>
        $$"""
        "prestigeMilestoneRewardOverride": { "$type": "ResourceReward", "resourceName": "Points", "amount": {{amount}} }
        """;

    private static bool Claim(string questName) => Trophies.TryClaimTrophy(Trophies.GetTrophyConfig(questName), 1);

    private static (double Required, double Current) AmountsOf(string questName)
    {
        var objective = Trophies.GetTrophyObjective(questName, 1)!;
        return (objective.GetRequiredAmount(), objective.GetCurrentAmount());
    }

    /// <summary>
    /// Writes both craters and the quests, then starts the town. Tests may call it again in a loop,
    /// after clearing what the last round left in the user's data.
    /// </summary>
    private void Open(string difficulties, params string[] quests)
    {
        const string BOARD = """
            "investments": [{ "name": "Mill", "automation": { "workerLevels": { "Ann": 1, "Bo": 1 } } }, { "name": "Kiln" }],
            "maxWorkerLevel": 2, "targetQuestCompletions": 9
            """;
        Data.Write("data/config/prestige/Craters.json", $$"""
            [
                { "name": "First", {{BOARD}}, "questDifficultyProgression": {{difficulties}} },
                { "name": "Second", {{BOARD}}, "questDifficultyProgression": [0] }
            ]
            """);
        // Adds the type to quests that begin with exactly a brace, a space and the name. The
        // worker quest begins with its own type and stays as it is.
        var typed = quests.Select(quest => quest.Trim().Replace("{ \"name\"", "{ \"$type\": \"InvestmentQuestTrophyConfig\", \"name\""));
        Data.Write("data/config/trophies/Quests.json", $"[{string.Join(",", typed)}]");
        // The files have changed since the settings may have been read, so the cache must be
        // emptied before the town opens.
        ConfigManager.instance.InvalidateCache();
        OpenTown();
        TutorialManager.instance.StartSteps(TutorialManager.instance.PreInitialize());
        Frames(3);
        Restart();
    }

    private void Restart()
    {
        // The reset runs in steps over several frames. The first pass, without initializing, has
        // to be through before the second one sets the quests up again.
        Trophies.StartSteps(Trophies.Reset(initialize: false));
        Frames(5);
        Trophies.StartSteps(Trophies.Reset(initialize: true));
        Frames(2);
    }
}
