using Moonforge.Economy;
using Moonforge.Engine.Assets;

namespace Moonforge.Ads;

/// <summary>Something that the player can spare against something else.</summary>
public abstract class AdHocTradeOfferConfig : AdHocOfferConfig
{
    /// <summary>Null when the player has nothing to spare.</summary>
    public abstract ICost? GetCost();

    public abstract IReward? GetReward();

    public virtual string LocalizeCostName() => GetCost()?.LocalizeName() ?? "";

    public virtual string LocalizeCostAmount(int applicationCount) => GetCost()?.LocalizeAmount(applicationCount) ?? "";

    public virtual string LocalizeCostDescription(int applicationCount) =>
        GetCost() is { } cost ? $"{cost.LocalizeAmount(applicationCount)} {LocalizeCostName()}" : "";

    public virtual Sprite? GetCostIcon() => GetCost()?.GetIcon();

    /// <summary>A new object that shows the cost in place of its icon; null when the icon does.</summary>
    public virtual SceneObject? GetCostPrefab() => null;

    public virtual string LocalizeRewardName() => GetReward()?.LocalizeName() ?? "";

    public virtual string LocalizeRewardAmount(int applicationCount) => GetReward()?.LocalizeAmount(applicationCount) ?? "";

    public virtual string LocalizeRewardDescription(int applicationCount) =>
        GetReward() != null ? $"{LocalizeRewardAmount(applicationCount)} {LocalizeRewardName()}" : "";

    public virtual Sprite? GetRewardIcon() => GetReward()?.GetIcon();

    public virtual SceneObject? GetRewardPrefab() => GetReward()?.GetPrefab();
}
