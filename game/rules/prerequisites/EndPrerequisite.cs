/*
 * Holds up to and including the moment of date; a missing or unreadable date doesn't hold.
 */
namespace Moonforge.Rules;

/// <summary>Holds until a date.</summary>
public class EndPrerequisite : DatePrerequisite, IValidatable
{
    public string? date;

    private int m_timestamp;

    public int GetTimestamp() => GetTimestamp(ref m_timestamp, date, nameof(date));

    /// <summary>
    /// GetTimestamp fills m_timestamp, so it has to run before the comparison.
    /// </summary>
    public override bool Check() => GetTimestamp() >= 1 && now <= m_timestamp;

    public bool TryValidate() => !Check() && m_timestamp >= 1 && TravelBack(m_timestamp - VALIDATION_PADDING);

    public bool TryInvalidate() => Check() && TravelForward(m_timestamp + 1L);
}
