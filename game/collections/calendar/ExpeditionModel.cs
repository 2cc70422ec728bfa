using Halvix;
using Moonforge.Core;
using Moonforge.Engine.Values;
using Moonforge.Tutorials;

namespace Moonforge.Collections;

/// <summary>The state of the daily reward calendar.</summary>
public class ExpeditionModel : BaseModel
{
    public int currentCourse;

    public int courseStreakCount;

    /// <summary>Server time when the player last looked at the calendar.</summary>
    public int lastLogin;

    /// <summary>The player has the calendar.</summary>
    public bool enabled;

    /// <summary>Courses that have begun since the boost did.</summary>
    public int boostElapsedCourses;

    /// <summary>In courses; 0 is no boost.</summary>
    public int boostDuration;

    public List<CourseModel> courses = [];

    public event Action<ExpeditionModel>? modelUpdatedEvent;

    private static int now => TimeManager.instance.GetServerTime();

    /// <summary>Brings the days up to date. Whoever hasn't finished the introduction can't claim any, so they miss none.</summary>
    public void Update(ExpeditionConfig configuration)
    {
        var isNew = courses.Count == 0;
        MatchCourses(configuration.courses!);
        if (isNew)
            enabled = configuration.enabled;
        lastLogin = TimeHelper.CorrectStart(lastLogin);
        // An event has tutorials of its own, which say nothing about the introduction.
        var isTown = GameManager.instance.gameMode == GameMode.Default;
        if (isNew || (isTown && lastLogin == 0 && !TutorialManager.instance.IsFTUEFinished()))
            Reset();
        // One that never began could be neither claimed nor restarted.
        if (courses[currentCourse].startDate == 0)
            courses[currentCourse].startDate = now;
        courses[currentCourse].Update();
        modelUpdatedEvent.Raise(this);
    }

    /// <summary>The whole calendar begins anew.</summary>
    public void Reset()
    {
        courses.ForEach(course => course.Reset(0));
        currentCourse = courseStreakCount = 0;
        courses[0].startDate = now;
    }

    public void RestartCurrentCourse()
    {
        courses[currentCourse].Reset(now);
        ExpeditionManager.instance.TrackCourseAction("CourseRestarted");
    }

    /// <summary>After the last course comes the first, and everything begins anew.</summary>
    public void StartNextCourse()
    {
        if (boostDuration > 0 && ++boostElapsedCourses >= boostDuration)
        {
            boostElapsedCourses = boostDuration = 0;
            ResetPremiumRewards();
        }
        currentCourse = (currentCourse + 1) % courses.Count;
        if (currentCourse == 0)
            Reset();
        else
            courses[currentCourse].startDate = now;
    }

    public void ResetPremiumRewards() => courses.ForEach(course => course.ResetPremiumRewards());

    /// <summary>The settings may have changed since the state was saved.</summary>
    private void MatchCourses(List<Course> configurations)
    {
        while (courses.Count < configurations.Count)
        {
            var course = new CourseModel();
            course.Reset(0);
            courses.Add(course);
        }
        courses.RemoveRange(configurations.Count, courses.Count - configurations.Count);
        for (var i = 0; i < courses.Count; i++)
            courses[i].MatchDays(configurations[i].days?.Count ?? 0);
        currentCourse = currentCourse.Clamp(0, courses.Count - 1);
    }
}
