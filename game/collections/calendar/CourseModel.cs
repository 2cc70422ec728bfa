using Halvix;
using Moonforge.Core;

namespace Moonforge.Collections;

/// <summary>How far the player is in a course.</summary>
public class CourseModel : BaseModel
{
    /// <summary>Server time of the first day; 0 when the course hasn't begun.</summary>
    public int startDate;

    public List<DayModel> days = [];

    /// <summary>Missed days that can still be bought back.</summary>
    public int saves;

    public bool claimedMilestoneReward;

    public bool claimedMilestonePremiumReward;

    public bool claimedStreakReward;

    public bool claimedStreakPremiumReward;

    public int restarts;

    internal bool isCurrent => ExpeditionManager.instance.GetCurrentCourse() == this;

    public enum Score
    {
        /// <summary>No day is missing, and none is still to come.</summary>
        Perfect,
        Good,
        Caution,

        /// <summary>More days are missing than can be bought back.</summary>
        Fail,
    }

    /// <summary>Today's place in the course, the last one when it is over. Below 0 the course hasn't begun yet.</summary>
    public int GetCurrentDay() => startDate == 0 ? -1 : Math.Min(ExpeditionManager.instance.GetDaysSince(startDate), days.Count - 1);

    public Score GetScore()
    {
        var missed = days.Count(day => day.state == DayModel.State.Missed);
        if (missed == 0 && !days.Exists(day => day.state == DayModel.State.Blocked))
            return Score.Perfect;
        if (missed > saves)
            return Score.Fail;
        return missed == 2 ? Score.Caution : Score.Good;
    }

    /// <summary>None is, once the course is over.</summary>
    public bool IsToday(DayModel day) =>
        startDate != 0 && days.ElementAtOrDefault(ExpeditionManager.instance.GetDaysSince(startDate)) == day;

    /// <summary>Whether a missed day can be bought back: the first ones can, as many as there are saves.</summary>
    public bool CanBeBought(DayModel day) => days.Where(other => other.state == DayModel.State.Missed).Take(saves).Contains(day);

    /// <summary>Today can be claimed from now on. Earlier days on which nobody came are missed.</summary>
    public void Update()
    {
        if (startDate == 0)
            return;
        startDate = TimeHelper.CorrectStart(startDate);
        var score = GetScore();
        var today = ExpeditionManager.instance.GetDaysSince(startDate);
        if (today < 0)
        {
            Log.Error("Cannot claim. Player has time travelled!");
            return;
        }
        foreach (var day in days.Take(today).Where(day => day.state == DayModel.State.Blocked))
            day.state = DayModel.State.Missed;
        if (today < days.Count && days[today].state != DayModel.State.Claimed)
            days[today].state = DayModel.State.Claimable;
        if (GetScore() == Score.Fail && score != Score.Fail)
            ExpeditionManager.instance.TrackCourseAction("CourseFailed");
    }

    /// <summary>Begins anew at a moment, or waits for its turn when that is 0.</summary>
    public void Reset(int startDate)
    {
        this.startDate = startDate;
        saves = ExpeditionManager.instance.config?.saves ?? 0;
        claimedMilestoneReward = claimedMilestonePremiumReward = claimedStreakReward = claimedStreakPremiumReward = false;
        days.ForEach(day => day.Reset());
        if (startDate != 0)
            restarts++;
    }

    public void ResetPremiumRewards() => days.ForEach(day => day.claimedPremiumReward = false);

    public void ClaimMilestoneReward()
    {
        claimedMilestoneReward = true;
        claimedMilestonePremiumReward |= ExpeditionManager.instance.IsPremium();
    }

    public void ClaimStreakReward() => claimedStreakReward = true;

    public void ClaimPremiumStreakReward() => claimedStreakPremiumReward = true;

    /// <summary>Has as many days as the settings, whatever was saved.</summary>
    internal void MatchDays(int count)
    {
        while (days.Count < count)
            days.Add(new());
        days.RemoveRange(count, days.Count - count);
    }
}
