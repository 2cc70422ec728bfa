namespace Moonforge.Collections;

/// <summary>The daily reward calendar.</summary>
public class ExpeditionConfig
{
    /// <summary>Who begins while it is on has the calendar, and keeps it.</summary>
    public bool enabled;

    /// <summary>How many days of a course can be missed and bought back.</summary>
    public int saves;

    /// <summary>A day begins at the player's midnight, not a whole day after the last.</summary>
    public bool useCalendarDays;

    public List<Course>? courses;
}
