/*
 * Checks that each crater's quest items come in a fixed random order, drawn from a seed that
 * depends on the crater.
 */
using Moonforge.Tests.Harness;
using Moonforge.Trophies;

namespace Moonforge.Tests.Trophies;

public sealed class QuestItemTests : GameTest
{
    private static QuestItemManager Items => QuestItemManager.instance;

    [Fact]
    public void A_crater_brings_its_tools_in_an_order_that_never_changes()
    {
        // Players' tools depend on it: another runtime must draw the same.
        var random = new Random(1 + QuestItemManager.QUEST_ITEM_SEED);
        Assert.Equal([6, 1, 6, 3, 1], Enumerable.Range(0, 5).Select(_ => random.Next(10)));

        Items.questItemRewards.AddRange(
        [
            new() { name = "A", requiredAmounts = [2] },
            new() { name = "B", requiredAmounts = [1, 0, 4] },
            new() { name = "C", requiredAmounts = [3] },
        ]);
        // requiredAmounts holds one number per crater: crater 1 needs two of A, one of B and three
        // of C, six entries in all.
        Assert.Equal(["A", "C", "C", "B", "A", "C"], Items.GetRandomRequiredQuestItemOrder(1));
        // The second call must return the same list, not draw again.
        Assert.Same(Items.GetRandomRequiredQuestItemOrder(1), Items.GetRandomRequiredQuestItemOrder(1));
        // Only B has a number for crater 2, and it is 0; beyond the end of a list an item counts
        // as not needed.
        Assert.Empty(Items.GetRandomRequiredQuestItemOrder(2));
        Assert.Equal(new() { ["B"] = 4 }, Items.GetRequiredAmountsPerPrestige(3));
    }
}
