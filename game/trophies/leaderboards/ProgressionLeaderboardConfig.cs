using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Assets;
using Moonforge.Rules;

namespace Moonforge.Trophies;

/// <summary>The leaderboard of those who hold the most tokens. Its tiers count from 1.</summary>
public class ProgressionLeaderboardConfig
{
    /// <summary>There is a leaderboard while they are met.</summary>
    public List<IPrerequisite>? prereqs;

    [TextKey("LeaderboardDescription_")]
    public string? leaderboardName;

    /// <summary>The class of its scores; see <see cref="BaseLeaderboardScore"/>.</summary>
    public string? scoreType;

    /// <summary>The prestige level from which on it counts.</summary>
    public int unlockLevel;

    /// <summary>How many places from the top are shown.</summary>
    public int globalResultsCount;

    /// <summary>How many around the player.</summary>
    public int aroundPlayerResultsCount;

    public List<ProgressionLeaderboardTierConfig?>? tiers;

    /// <summary>Whether the places pay anything in the end.</summary>
    public bool hasTierRewards;

    public string? tierNamePrefix;

    public string? tierIconPrefix;

    public string? tierBackgroundPrefix;

    public int GetMaxTier() => tiers?.Count ?? 0;

    /// <summary>The first tier with a place; 0 when none has it.</summary>
    public int GetTier(int position) =>
        (tiers?.FindIndex(tier => tier != null && tier.minPosition <= position && position <= tier.maxPosition) ?? -1) + 1;

    public ProgressionLeaderboardTierConfig? GetTierConfig(int tier) => tiers?.ElementAtOrDefault(tier - 1);

    public string? LocalizeTierName(int tier) =>
        HasKey(tierNamePrefix, tier) ? LocalizationManager.instance.GetPrefixedText(tierNamePrefix!, tier.ToString()) : null;

    public Sprite? LoadTierIcon(int tier) => LoadTierSprite(tierIconPrefix, tier);

    public Sprite? LoadTierBackground(int tier) => LoadTierSprite(tierBackgroundPrefix, tier);

    /// <summary>A run of an event may have a text of its own.</summary>
    public string LocalizeDescription()
    {
        const string DESCRIPTION = "LeaderboardDescription_";
        var (texts, runName) = (LocalizationManager.instance, ProgressionLeaderboardManager.instance.GetLeaderboardName());
        return texts.GetPrefixedText(DESCRIPTION, texts.HasPrefixedText(DESCRIPTION, runName) ? runName : leaderboardName);
    }

    private static Sprite? LoadTierSprite(string? prefix, int tier) =>
        HasKey(prefix, tier) ? SpriteManager.instance.LoadPrefixedSprite(prefix!, tier.ToString()) : null;

    private static bool HasKey(string? prefix, int tier) => tier >= 1 && !string.IsNullOrEmpty(prefix);
}
