using Moonforge.Core;

namespace Moonforge.Collections;

/// <summary>For developers, who can't wait for weeks.</summary>
public sealed partial class ExpeditionDialog
{
    private const int PREMIUM_COURSES = 4;

    /// <summary>Seen by nobody else.</summary>
    public SceneObject? developerControls;

    public void ActivatePremium()
    {
        if (EnvironmentManager.instance.developmentMode)
            calendar.ActivatePremium(PREMIUM_COURSES);
    }

    public void AdvanceOneDay()
    {
        if (!EnvironmentManager.instance.developmentMode)
            return;
        TimeManager.instance.SetTimeTravelDuration(TimeManager.instance.GetTimeTravelDuration() + TimeUtil.SECONDS_PER_DAY);
        calendar.UpdateModel();
    }

    public void CompleteCurrentCourse()
    {
        if (!EnvironmentManager.instance.developmentMode || calendar.GetCurrentCourse() is not { } course)
            return;
        for (var day = course.GetCurrentDay() + 1; day < course.days.Count; day++)
            AdvanceOneDay();
        foreach (var cell in GetCell(calendar.GetCurrentCourseIndex())?.dayCellLayout?.GetCells() ?? [])
            calendar.ClaimDay(cell.data!.day, cell.data.dayModel);
    }
}
