using Halvix;
using Moonforge.Content;
using Moonforge.Engine.Assets;

namespace Moonforge.Workers;

/// <summary>What the rewards of worker cards have in common.</summary>
internal static class WorkerCardRewardUtil
{
    /// <summary>Workers of a lower rarity come first.</summary>
    public static int CompareWorkers(IWorkerCardReward reward, object? obj) => obj is WorkerCardReward or WorkerCardRangeReward
        ? reward.GetWorkerRarity().CompareTo(((IWorkerCardReward)obj).GetWorkerRarity())
        : 0;

    /// <summary>An amount between two bounds, as long as it isn't known.</summary>
    public static string LocalizeRange(string? localizationKey, int min, int max)
    {
        var text = string.IsNullOrEmpty(localizationKey) ? "" : LocalizationManager.instance.GetText(localizationKey, new Dictionary<string, string>
        {
            ["min"] = StringUtil.FormatInt(min),
            ["max"] = StringUtil.FormatInt(max),
        });
        return text == "" ? StringUtil.FormatInt(min) + "+" : text;
    }

    /// <summary>A hand of cards in the colour of a rarity, unless another sprite is named.</summary>
    public static Sprite? LoadLootIcon(WorkerRarity rarity, string? iconName) => string.IsNullOrEmpty(iconName)
        ? SpriteManager.instance.LoadPrefixedSprite("WorkerCardLoot_", rarity.ToString())
        : SpriteManager.instance.LoadSprite(iconName);
}
