using Moonforge.Economy;
using Moonforge.Engine.Time;
using Moonforge.Tests.Harness;
using Moonforge.Workers;

namespace Moonforge.Tests.Workers;

public sealed class WorkerCardTests : SmallTownTest
{
    public WorkerCardTests()
    {
        OpenTown();
        RandomSource.Next = () => 0.99;
    }

    public static TheoryData<BaseReward, string, int> Rewards => new()
    {
        { new WorkerCardReward { workerName = "Bo", count = 3 }, "Bo", 6 },
        { new WorkerCardRangeReward { workerName = "Bo", min = 2, max = 5 }, "Bo", 10 },
        { new WorkerRarityCardReward { rarity = WorkerRarity.Common, count = 3 }, "Cy", 6 },
        { new WorkerRarityRangeCardReward { rarity = WorkerRarity.Common, min = 2, max = 5 }, "Cy", 10 },
    };

    [Theory]
    [MemberData(nameof(Rewards))]
    public void What_was_granted_is_what_the_worker_has(BaseReward reward, string workerName, int cards)
    {
        reward.Apply(2, displayMessage: false, null, 0);

        Assert.Equal(cards, Workers.GetWorkerCards(workerName));
        var applied = Assert.IsType<WorkerCardReward>(Assert.Single(RewardHelper.GetAppliedRewards(reward)!));
        Assert.Equal((workerName, reward is WorkerCardReward ? 3 : cards), (applied.workerName!, applied.count));
    }

    [Fact]
    public void Cards_for_the_same_people_merge()
    {
        List<IReward> rewards =
        [
            new WorkerCardReward { workerName = "Bo", count = 3 }, new WorkerCardReward { workerName = "Ann", count = 1 },
            new WorkerCardReward { workerName = "Bo", count = 4 },
            new WorkerRarityRangeCardReward { rarity = WorkerRarity.Rare, min = 1, max = 2 },
            new WorkerRarityRangeCardReward { rarity = WorkerRarity.Rare, min = 1, max = 3 },
        ];
        Assert.Equal(
            [("Ann", 1, 1), ("Bo", 7, 7), (null, 2, 5)],
            RewardHelper.CombineRewards(rewards, sort: true)!.Cast<IWorkerCardReward>()
                .Select(reward => (reward.GetWorkerName(), reward.MinAmount(), reward.MaxAmount())));
    }

    [Fact]
    public void Nobody_is_offered_more_than_they_can_use()
    {
        var cards = new WorkerCardReward { workerName = "Ann", count = 1 };
        var loot = new WorkerCardLoot { workerName = "Ann", count = 1 };
        Workers.SetWorkerLevel("Ann", 1);
        Assert.True(cards.IsWithinLimit(1));
        Assert.False(loot.HasReachedLimit());

        Workers.SetWorkerLevel("Ann", 2);
        Assert.True(loot.HasReachedLimit());
        Workers.SetWorkerCards("Ann", 4);
        Assert.False(cards.IsWithinLimit(1));
    }

    [Fact]
    public void Costs_in_one_workers_cards_must_be_paid_together()
    {
        Workers.SetWorkerCards("Ann", 12);
        Workers.SetWorkerCards("Bo", 12);
        List<ICost> costs = [Cost("Ann", 5), Cost("Bo", 5), Cost("Ann", 8)];

        CostHelper.DeductCosts(costs);
        Assert.Equal((12, 12), (Workers.GetWorkerCards("Ann"), Workers.GetWorkerCards("Bo")));
        costs.RemoveAt(2);
        Assert.Equal(2, CostHelper.GetPurchasableCount(costs));
        CostHelper.DeductCosts(costs, 2);
        Assert.Equal((2, 2), (Workers.GetWorkerCards("Ann"), Workers.GetWorkerCards("Bo")));
    }

    [Theory]
    [InlineData(1f, 5)]
    [InlineData(0.5f, 2)]
    [InlineData(0.1f, 5)]
    public void A_scaled_price_in_cards_rounds_down_and_is_never_nothing(float scale, int price)
    {
        var cost = Cost("Ann", 5);
        cost.ScaleAmount(scale);
        Assert.Equal(price, cost.GetAmount());
    }

    private static WorkerCardCost Cost(string workerName, int amount) => new() { workerName = workerName, amount = amount };
}
