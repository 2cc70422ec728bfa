/*
 * Takes its rewards from the store bundle, or null without one, and extends its text placeholders
 * when a subscription belongs to its name. The base replacements are copied first, so the
 * subscription's "rewards" wins over an entry of that key.
 */
using Moonforge.Economy;
using Moonforge.Purchases;

namespace Moonforge.Shop;

/// <summary>Brings what its bundle brings.</summary>
public class IAPRewardShopItemConfig : IAPShopItemConfig
{
    public override List<IReward>? GetRewards() => GetIAPBundleConfig()?.rewards;

    /// <summary>With what a subscription brings again and again.</summary>
    public override Dictionary<string, string>? GetLocalizationReplacementStrings() =>
        SubscriptionManager.instance.GetSubscriptionConfigByShopItemConfigName(name) is { periodicRewards: { } rewards }
            ? new(base.GetLocalizationReplacementStrings() ?? []) { ["rewards"] = RewardHelper.LocalizeRewards(rewards) }
            : base.GetLocalizationReplacementStrings();
}
