using Moonforge.Economy;
using Moonforge.Session;
using Moonforge.Shop;

namespace Moonforge.Collections;

/// <summary>What players take out of the calendar. Each operation gives what was granted, and null when it was nothing.</summary>
public sealed partial class ExpeditionManager
{
    /// <summary>Its place in the course.</summary>
    private int m_dayToBuy;

    public List<IReward>? ClaimTodaysRewards()
    {
        if (GetCurrentCourse() is not { } course || GetCourses() is not { } courses)
            return null;
        var today = course.GetCurrentDay();
        if (today >= 0)
            return ClaimDay(courses[GetCurrentCourseIndex()].days![today], course.days[today]);
        Log.Error("Cannot get current day. Player has time travelled!", this);
        return null;
    }

    /// <summary>Claims a day on which the player was there: today, or one whose gift still waits.</summary>
    public List<IReward>? ClaimDay(Day day, DayModel dayModel)
    {
        if (dayModel.state != DayModel.State.Claimable || ClaimDayReward(day, dayModel) is not { } rewards)
            return null;
        UpdateModel();
        SessionManager.instance.SaveUser();
        TrackCourseAction("CurrentDayClaimed", dailyRewards: rewards);
        return rewards;
    }

    /// <summary>Buys back a missed day of the present course, if the player agrees to the price, and claims it.</summary>
    public void BuyDay(Day day, DayModel dayModel, Action<List<IReward>>? onClaimed = null)
    {
        if (GetCurrentCourse() is not { } course || !course.CanBeBought(dayModel))
            return;
        m_dayToBuy = course.days.IndexOf(dayModel);
        ShopManager.instance.PurchaseShopItem(day.buyShopItem, (_, rewards) =>
        {
            if (rewards is not { Count: > 0 })
                return;
            TrackCourseAction("MissedDayClaimed", dailyRewards: rewards);
            onClaimed.Raise(rewards);
        }, showPopup: true);
    }

    /// <summary>The purchase itself grants the day, so that one save holds both.</summary>
    internal List<IReward>? ClaimBoughtDay()
    {
        // A new session may have brought the player's state anew while the question was open.
        UpdateModel();
        if (GetCurrentCourse() is not { } course || course.days.ElementAtOrDefault(m_dayToBuy) is not { } dayModel)
            return null;
        dayModel.state = DayModel.State.Claimable;
        var rewards = ClaimDayReward(GetCourses()![GetCurrentCourseIndex()].days![m_dayToBuy], dayModel);
        if (rewards != null)
            course.saves--;
        UpdateModel();
        return rewards;
    }

    /// <summary>For who has taken every day of a course.</summary>
    public List<IReward>? ClaimMilestoneReward(Course course, CourseModel courseModel)
    {
        if (courseModel.claimedMilestoneReward || courseModel.GetScore() != CourseModel.Score.Perfect)
            return null;
        var free = Grant(course.milestoneReward);
        List<IReward> rewards = [.. free, .. IsPremium() ? Grant(course.premiumMilestoneReward) : []];
        if (rewards.Count > 0)
        {
            courseModel.ClaimMilestoneReward();
            UpdateModel();
            TrackCourseAction("MilestoneRewardClaimed", milestoneRewards: free);
        }
        SessionManager.instance.SaveUser();
        return rewards.Count > 0 ? rewards : null;
    }

    /// <summary>Grants a day whatever its state. A day that gives nothing stays as it is.</summary>
    private List<IReward>? ClaimDayReward(Day day, DayModel dayModel)
    {
        List<IReward> rewards =
            [.. Grant(day.reward), .. IsPremium() && !dayModel.claimedPremiumReward ? Grant(day.premiumReward) : []];
        if (rewards.Count == 0)
            return null;
        dayModel.ClaimReward();
        return rewards;
    }

    private static List<IReward> Grant(IShopItemConfig? item)
    {
        var rewards = item?.GetRewards();
        RewardHelper.ApplyRewards(rewards);
        return RewardHelper.GetAppliedRewards(rewards) ?? [];
    }
}
