namespace Moonforge.Rules;

/// <summary>Holds between two dates.</summary>
public class StartEndPrerequisite : DatePrerequisite, IValidatable
{
    private const string FIELDS_WARNING = "start or end date fields are";

    public string? start;

    public string? end;

    private int m_startTimeStamp;
    private int m_endTimeStamp;

    public int GetStartTimestamp() => GetTimestamp(ref m_startTimeStamp, start, nameof(start), FIELDS_WARNING);

    public int GetEndTimestamp() => GetTimestamp(ref m_endTimeStamp, end, nameof(end), FIELDS_WARNING);

    public bool IsWithinStartEndTimestamps(int timestamp) => GetStartTimestamp() <= timestamp && timestamp <= GetEndTimestamp();

    public override bool Check()
    {
        var (first, last) = (GetStartTimestamp(), GetEndTimestamp());
        return first >= 1 && last >= 1 && first <= now && now <= last;
    }

    /// <summary>A window that has ended is reached by going back to its start.</summary>
    public bool TryValidate() => !Check() && m_startTimeStamp >= 1 && m_endTimeStamp >= 1
        && (realNow > m_endTimeStamp ? TravelBack(m_startTimeStamp) : TravelForward(m_startTimeStamp));

    public bool TryInvalidate() => Check() && TravelForward(m_endTimeStamp + 1L);
}
