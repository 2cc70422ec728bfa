using Moonforge.Core;

namespace Moonforge.Collections;

/// <summary>The state of the daily reward calendar.</summary>
public class ExpeditionModel : BaseModel
{
    public int currentCourse;

    public int courseStreakCount;

    public int lastLogin;

    public bool enabled;

    public int boostElapsedCourses;

    public int boostDuration;
}
