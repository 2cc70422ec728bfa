namespace Moonforge.Rules;

/// <summary>Holds from a date on.</summary>
public class StartPrerequisite : DatePrerequisite, IValidatable
{
    public string? date;

    private int m_timestamp;

    public int GetTimestamp() => GetTimestamp(ref m_timestamp, date, nameof(date));

    public override bool Check() => GetTimestamp() >= 1 && now >= m_timestamp;

    public bool TryValidate() => !Check() && m_timestamp >= 1 && TravelForward(m_timestamp);

    public bool TryInvalidate() => Check() && TravelBack(m_timestamp - VALIDATION_PADDING);
}
