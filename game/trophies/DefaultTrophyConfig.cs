using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Rules;

namespace Moonforge.Trophies;

/// <summary>A trophy whose tiers have an objective and a reward each.</summary>
[SpriteKey("TrophyIcon_")]
public class DefaultTrophyConfig : BaseTrophyConfig
{
    public bool autoClaim;

    public bool secret;

    /// <summary>The trophy is there for the player only while they are met.</summary>
    public List<IPrerequisite>? prereqs;

    /// <summary>One for each tier.</summary>
    public List<IObjective>? objectives;

    /// <summary>One for each tier; all of them for a single one.</summary>
    public List<IReward>? rewards;

    private readonly Dictionary<int, List<IReward>?> m_rewardsByTier = [];

    public override string GetTrophyType() => TrophyType.TROPHY;

    public override bool IsAutoClaim() => autoClaim;

    public override bool IsSecret() => secret;

    public override List<IPrerequisite>? GetPrerequisites() => prereqs;

    public override string? GetToasterTitle(int tier, BaseTrophyModel? trophyModel) =>
        LocalizationManager.instance.GetPrefixedText("ToasterTitle_", "trophy_unlocked");

    public override string? GetToasterDescription(int tier, BaseTrophyModel? trophyModel) => LocalizeName(tier, trophyModel);

    public override int GetMaxTier()
    {
        if (objectives == null)
            Log.Warning("Cannot get max tier; objectives are not set.");
        return objectives?.Count ?? 0;
    }

    /// <summary>Tiers beyond the list repeat its last objective.</summary>
    public override IObjective? GetObjective(int tier, BaseTrophyModel? trophyModel)
    {
        if (objectives is { Count: > 0 })
            return GetByTier(objectives, tier);
        Log.Warning("Cannot get objective; objectives are not set.");
        return null;
    }

    public override List<IReward>? GetRewards(int tier)
    {
        if (!m_rewardsByTier.TryGetValue(tier, out var tierRewards))
            m_rewardsByTier[tier] = tierRewards = FindRewards(tier);
        return tierRewards;
    }

    public override bool CheckSanity()
    {
        if (string.IsNullOrEmpty(name))
            Log.Warning("Trophy has a null or empty name.");
        if (objectives == null)
            Log.Warning($"Trophy \"{name}\" has no objectives.");
        else if (objectives.Contains(null!))
            Log.Warning($"Trophy \"{name}\" has a null objective.");
        else
            return true;
        return false;
    }

    private List<IReward>? FindRewards(int tier)
    {
        if (rewards is { Count: > 0 })
            return GetMaxTier() == 1 ? rewards : [GetByTier(rewards, tier)];
        Log.Warning("Cannot get reward; rewards are not set.");
        return null;
    }

    private static T GetByTier<T>(List<T> items, int tier) => items[Math.Clamp(tier - 1, 0, items.Count - 1)];
}
