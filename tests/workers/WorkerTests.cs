using Moonforge.Rules;
using Moonforge.Tests.Harness;
using Moonforge.Workers;

namespace Moonforge.Tests.Workers;

public sealed class WorkerTests : SmallTownTest
{
    private readonly List<string> _told = [];

    public WorkerTests()
    {
        WorkerManager.workerLevelUpEvent += TellLevel;
        WorkerManager.workerCardModifiedEvent += TellCards;
        OpenTown();
    }

    [Fact]
    public void The_first_card_brings_a_worker()
    {
        Workers.ModifyWorkerCards("Ann", 3);
        Workers.ModifyWorkerCards("Ann", 2);

        Assert.Equal(["Ann level 1", "Ann cards 5"], _told);
        Assert.Equal((1, 5, 6), (Workers.GetWorkerLevel("Ann"), Workers.GetWorkerCards("Ann"), Workers.GetCumulativeWorkerCards("Ann")));
        Assert.Equal(["Ann"], Workers.GetUnseenWorkers());
        Assert.True(Workers.hasUnseenNewWorkerOnWorkerScreen);
        Assert.Equal(5, StatisticManager.instance.GetStatisticCareerValue("Resource_WorkerCard_Earned"));
        Assert.Equal(5, StatisticManager.instance.GetStatisticCareerValue("Resource_WorkerCard_Ann_Earned"));
    }

    [Fact]
    public void A_level_costs_cards_and_sparks()
    {
        Workers.ModifyWorkerCards("Bo", 3);
        User.resources["Workers"] = 10;
        _told.Clear();

        Workers.LevelUpWorker(Workers.GetWorkerConfig("Bo"));

        Assert.Equal(["Bo cards 1", "Bo level 2"], _told);
        Assert.Equal(3, User.resources["Workers"]);
        Assert.Equal(1, StatisticManager.instance.GetStatisticCareerValue("WorkerUpgrade_Bo"));
        Assert.Equal(6, Workers.GetInvestmentProductionMultiplier(WorkerRarity.Rare, Workers.GetWorkerLevel("Bo")));
    }

    [Theory]
    [InlineData(2, 2, 5, "worker level is already maxed.")]
    [InlineData(1, 1, 5, "not enough cards (1/2).")]
    [InlineData(1, 2, 4, "not enough resources (4/5).")]
    public void What_is_missing_for_a_level_is_said(int level, int cards, double sparks, string obstacle)
    {
        Workers.SetWorkerLevel("Ann", level);
        Workers.SetWorkerCards("Ann", cards);
        User.resources["Workers"] = sparks;

        Assert.False(Workers.CanLevelUpWorker(Workers.GetWorkerConfig("Ann")));
        Workers.LevelUpWorker(Workers.GetWorkerConfig("Ann"));

        Assert.Equal(["Unable to level up worker; " + obstacle], Complaints);
        Assert.Equal((level, cards, sparks), (Workers.GetWorkerLevel("Ann"), Workers.GetWorkerCards("Ann"), User.resources["Workers"]));
    }

    [Fact]
    public void Cards_to_spare_are_those_beyond_the_next_level()
    {
        Workers.SetWorkerCards("Ann", 2);
        Assert.Null(Workers.GetWorkerWithLargestCardSurplus(0));
        Workers.SetWorkerCards("Bo", 5);
        Workers.SetWorkerLevel("Cy", 3);
        Workers.SetWorkerCards("Cy", 3);

        Assert.Equal("Bo", Workers.GetWorkerWithLargestCardSurplus(1));
        Assert.True(Workers.HasWorkerWithCardSurplus(3));
        Assert.False(Workers.HasWorkerWithCardSurplus(4));
    }

    [Fact]
    public void Everybody_is_found_by_what_they_are_and_where_they_work()
    {
        Assert.Equal(["Ann", "Cy"], Workers.GetWorkerConfigsByRarity(WorkerRarity.Common)!.Select(worker => worker.name));
        Assert.Equal(["early"], Workers.workerConfigsByTag.Keys);
        Assert.Equal("Kiln", Workers.GetAssignedInvestmentName("Cy"));
        Assert.Equal(1, Workers.GetWorkerAutomationLevel("Ann"));
        Assert.Equal("112233", Workers.GetRarityColor(WorkerRarity.Common).ToHtml());
        Assert.Equal(default, Workers.GetRarityColor(WorkerRarity.Epic));
    }

    [Fact]
    public void Faulty_lists_cost_no_more_than_their_faults()
    {
        Data.Write("data/config/workers/Twins.json", """[{ "name": "Ann", "id": "1" }, { "name": "Ann", "id": "2" }, {}]""");
        Workers.config!.workerFileNames = new() { ["Lost"] = false, ["Twins"] = false };
        Workers.config.levels!.cardCosts = [1, 2];
        Workers.config.levels.investmentProductionMultipliers = null;
        Workers.StartSteps(Workers.Reset(initialize: false));
        Frames(10);

        Assert.Equal("1", Workers.GetWorkerId("Ann"));
        Assert.Equal(2, Workers.workerConfigs.Count);
        Assert.Equal(
            [
                "Failed to load config Lost", "Unable to load worker config file Lost.", "Duplicate worker Ann",
                "Cannot add worker config; name is not set.", "Worker resource cost for Common (3) not equal to max level (2).",
                "Worker resource cost for Rare (3) not equal to max level (2).",
            ],
            Complaints);
    }

    [Fact]
    public void Conditions_on_workers_can_be_forced()
    {
        foreach (var (condition, met) in new (BasePrerequisite, bool)[]
        {
            (new WorkerLevelPrerequisite { name = "Ann", level = 2 }, true),
            (new WorkerLevelPrerequisite { name = "Bo", level = 1, comparisonType = "eq" }, false),
            (new AnyWorkerLevelPrerequisite { level = 2 }, true),
            (new AnyWorkerLevelPrerequisite { level = 1, comparisonType = "eq" }, false),
            (new WorkerCardSurplusPrerequisite { minimumSurplus = 2 }, false),
        })
        {
            User.workers.Clear();
            Workers.SetWorkerLevel("Ann", 2);
            Assert.Equal(met, condition.Check());
            var validatable = (IValidatable)condition;
            Assert.True(met ? validatable.TryInvalidate() : validatable.TryValidate());
            Assert.Equal(!met, condition.Check());
        }
        Assert.False(new WorkerLevelPrerequisite { name = "Ann", level = 3 }.TryValidate());
        Assert.Empty(Complaints);
    }

    public override void Dispose()
    {
        WorkerManager.workerLevelUpEvent -= TellLevel;
        WorkerManager.workerCardModifiedEvent -= TellCards;
        base.Dispose();
    }

    private void TellLevel(string worker, int level) => _told.Add($"{worker} level {level}");

    private void TellCards(string worker, int cards) => _told.Add($"{worker} cards {cards}");
}
