using Moonforge.Core;

namespace Moonforge.Trophies;

/// <summary>Knows the tools that quests bring, and in which order each level gives them.</summary>
public sealed class QuestItemManager : ResettableManager<QuestItemManager>
{
    public const int QUEST_ITEM_SEED = 988434529;

    public bool isConfigInitialized { get; private set; }

    public QuestItemRewardsConfig questItemRewards { get; private set; } = [];

    /// <summary>The order of each level that was asked for.</summary>
    public Dictionary<int, List<string>> questItemOrderCache { get; } = [];

    public override IEnumerator<Wait> PreInitialize()
    {
        if (!isConfigInitialized)
            questItemRewards = ConfigManager.instance.GetConfig<QuestItemRewardsConfig>() ?? [];
        isConfigInitialized = true;
        yield return Wait.NextFrame;
    }

    public QuestItemReward? GetQuestItem(string name) => questItemRewards.Find(item => item.name == name);

    /// <summary>How many of each tool a level asks for.</summary>
    public Dictionary<string, int> GetRequiredAmountsPerPrestige(int prestigeLevel) => questItemRewards
        .Where(item => GetRequiredAmount(item, prestigeLevel) != 0)
        .ToDictionary(item => item.name!, item => GetRequiredAmount(item, prestigeLevel));

    /// <summary>The tools of a level in the order in which its quests bring them: the same for everybody, always.</summary>
    public List<string> GetRandomRequiredQuestItemOrder(int prestigeLevel)
    {
        if (questItemOrderCache.TryGetValue(prestigeLevel, out var order))
            return order;
        order = [.. questItemRewards.SelectMany(item => Enumerable.Repeat(item.name!, GetRequiredAmount(item, prestigeLevel)))];
        // Everybody's tools hang on this generator: with a seed it never changes.
        Shuffle(order, new Random(unchecked(prestigeLevel + QUEST_ITEM_SEED)));
        return questItemOrderCache[prestigeLevel] = order;
    }

    private static int GetRequiredAmount(QuestItemReward item, int prestigeLevel) =>
        item.requiredAmounts?.ElementAtOrDefault(prestigeLevel - 1) ?? 0;

    private static void Shuffle(List<string> items, Random random)
    {
        for (var last = items.Count - 1; last > 0; last--)
        {
            var other = random.Next(last + 1);
            (items[last], items[other]) = (items[other], items[last]);
        }
    }
}
