using Moonforge.Shop;

namespace Moonforge.Collections;

/// <summary>A row of days, and what there is for who takes them all.</summary>
public class Course
{
    /// <summary>The screen numbers the courses and puts the number here.</summary>
    public string? title;

    public IShopItemConfig? milestoneReward;

    public IShopItemConfig? premiumMilestoneReward;

    /// <summary>Nothing grants it.</summary>
    public IShopItemConfig? streakReward;

    public IShopItemConfig? premiumStreakReward;

    public List<Day>? days;
}
