namespace Moonforge.Trophies;

/// <summary>The tools that there are.</summary>
public class QuestItemRewardsConfig : List<QuestItemReward>;
