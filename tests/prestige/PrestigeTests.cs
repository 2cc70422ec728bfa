using Moonforge.Prestige;
using Moonforge.Rules;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Prestige;

public sealed class PrestigeTests : SmallTownTest
{
    [Theory]
    [InlineData(1, "Mill Kiln", null)]
    [InlineData(2, "", null)]
    [InlineData(3, "Kiln", "Night")]
    public void Each_cycle_has_its_own_board(int cycle, string investments, string? board)
    {
        User.prestigeModel.cycle = cycle;
        OpenTown(prestigeLevel: 3);
        Assert.Equal(investments, string.Join(' ', Prestige.activeInvestments!.Select(investment => investment.name)));
        Assert.Equal(board, Prestige.GetActiveConfigBoardName());
        Assert.Equal(cycle == 3 ? 1 : cycle + 1, Prestige.activeLevelConfig!.GetNextCycle(cycle));
        Assert.Equal(cycle != 2, Prestige.IsInvestmentActive("Kiln"));
        Assert.False(Prestige.CanPrestige());
    }

    [Fact]
    public void A_crater_that_is_not_there_offers_nothing_and_holds_nobody_back()
    {
        OpenTown(prestigeLevel: 4);
        Assert.Null(Prestige.activeLevelConfig);
        Assert.Null(Prestige.activeInvestments);
        Assert.Equal(int.MaxValue, Prestige.GetActiveLevelWorkerCap());
        Assert.Equal("Default", Prestige.GetActiveConfigBarrierName());
        Assert.Equal(1, Prestige.GetTotalProductionMultiplier());
        Assert.True(Prestige.IsLastLevel());
        Prestige.TryResetLevel();
        Assert.Empty(User.flags);
    }

    [Theory]
    [InlineData(4, 5, 1)]
    [InlineData(3, 3, 3)]
    [InlineData(0, 6, 2)]
    public void Seasons_take_turns(int maxSeasons, int level, int season)
    {
        OpenTown();
        Prestige.config!.maxSeasons = maxSeasons;
        Assert.Equal(season, Prestige.GetLevelSeason(level));
    }

    [Theory]
    [InlineData(3, 2, false, 5)]
    [InlineData(3, -5, false, 1)]
    [InlineData(3, 0, true, 3)]
    public void A_new_start_keeps_nothing_but_the_level(int level, int delta, bool softWall, int newLevel)
    {
        var model = new PrestigeModel
        {
            prestigeLevel = level,
            cycle = 2,
            questsCompleted = 4,
            readyToLevelUp = true,
            productionBonus = 1,
            productionBonusPending = 1,
            softWallActive = softWall,
        };
        model.LevelUp(delta);
        Assert.Equivalent(new PrestigeModel { prestigeLevel = newLevel }, model, strict: true);
    }

    [Fact]
    public void The_bonus_counts_for_speed_and_load_from_the_next_cycle_on()
    {
        OpenTown(prestigeLevel: 3);
        Prestige.UpdateProductionBonus(0.5f);
        Assert.Equal((8f, 0.5f), (Prestige.GetTotalProductionMultiplier(), Prestige.GetNextProductionBonus()));
        Assert.Equal(2, Prestige.UpdatePrestigeCycle());
        Assert.Equal(10, Prestige.GetTotalProductionMultiplier());

        TraitManager.instance.AddTrait(new Trait("InvestmentSpeed_Mill", 3));
        Prestige.StartSteps(Prestige.Initialize());
        Frames(2);
        Assert.Equal(30, TraitManager.instance.GetTrait("InvestmentSpeed_Mill")!.traitValue);
        Prestige.StartSteps(Prestige.Reset(initialize: false));
        Frames(2);
        Assert.Equal(3, TraitManager.instance.GetTrait("InvestmentSpeed_Mill")!.traitValue);
    }

    [Fact]
    public void A_cycle_begins_when_it_is_first_looked_at_and_never_in_the_future()
    {
        OpenTown(prestigeLevel: 3);
        Prestige.RefreshCycle();
        Assert.Equal(Now, Prestige.GetCycleStartTimestamp(1));
        Pass(1800);
        Assert.Equal(1800, Prestige.GetCurrentCycleTimeRemaining());

        Prestige.SetCycleStartTimestamp(1, Now + 1_000_000);
        Prestige.RefreshCycle();
        Assert.Equal(3600, Prestige.GetCurrentCycleTimeRemaining());
        Assert.False(Prestige.resetting);
        Assert.Equal(Now, User.timers["PrestigeCycleStartTimestamp_3_1"]);
    }

    [Theory]
    [InlineData(1, 0, "ge", true)]
    [InlineData(2, 0, "ge", true)]
    [InlineData(2, 3, "ge", true)]
    [InlineData(2, 4, "ge", false)]
    [InlineData(1, 4, "ge", true)]
    [InlineData(3, 0, "lt", true)]
    [InlineData(int.MinValue, 0, "ge", false)]
    public void A_level_may_be_asked_for_with_some_of_its_quests(int level, int quests, string comparison, bool met)
    {
        User.prestigeModel.questsCompleted = 3;
        OpenTown(prestigeLevel: 2);
        var condition = new PrestigeLevelPrerequisite { prestigeLevel = level, questsCompleted = quests, comparisonType = comparison };
        Assert.Equal(met, condition.Check());
    }
}
