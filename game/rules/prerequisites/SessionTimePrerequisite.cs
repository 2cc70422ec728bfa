using Halvix;
using Moonforge.Core;

namespace Moonforge.Rules;

/// <summary>Asks how long the game has been running.</summary>
public class SessionTimePrerequisite : BasePrerequisite
{
    /// <summary>Seconds.</summary>
    public int sessionTime = ValidatableUtil.UNDEFINED_INT;

    public string? comparisonType = ComparisonType.GE;

    public override bool Check() => IsSet(sessionTime, nameof(sessionTime))
        && ComparisonUtil.Compare(TimeHelper.GetTimeSinceGameStart() / 1000, sessionTime, comparisonType);
}
