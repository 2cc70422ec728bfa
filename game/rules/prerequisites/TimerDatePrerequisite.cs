using Moonforge.Core;
using Moonforge.Session;

namespace Moonforge.Rules;

/// <summary>Compares a player's timer with a date.</summary>
public class TimerDatePrerequisite : DatePrerequisite, IValidatable
{
    public GameMode gameMode;

    public string? key;

    public string? date;

    public string? comparisonType = ComparisonType.GE;

    private int m_timestamp;

    public int GetTimestamp() => GetTimestamp(ref m_timestamp, date, nameof(date));

    public override bool Check() => GetTimestamp() >= 1
        && ComparisonUtil.Compare(UserManager.instance.GetTimer(key ?? "", gameMode), m_timestamp, comparisonType);

    public bool TryValidate() => !Check() && SetTimer(ValidatableUtil.GetValidValue(GetTimestamp(), comparisonType));

    public bool TryInvalidate() => Check() && SetTimer(ValidatableUtil.GetInvalidValue(GetTimestamp(), comparisonType));

    private bool SetTimer(int timestamp) => m_timestamp >= 1 && timestamp != ValidatableUtil.UNDEFINED_INT
        && UserManager.instance.SetTimer(key ?? "", timestamp, gameMode);
}
