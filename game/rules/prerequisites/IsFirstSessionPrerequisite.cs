using Moonforge.Core;
using Moonforge.Session;

namespace Moonforge.Rules;

/// <summary>Holds in the session that created the account; with any other comparison than "eq", in all others.</summary>
public class IsFirstSessionPrerequisite : BasePrerequisite, IValidatable
{
    public string? comparisonType = ComparisonType.EQ;

    private bool isWantedFirst => comparisonType == ComparisonType.EQ;

    public override bool Check() => PlayFabManager.instance.newlyCreated == isWantedFirst;

    public bool TryValidate() => !Check() && SetNewlyCreated(isWantedFirst);

    public bool TryInvalidate() => Check() && SetNewlyCreated(!isWantedFirst);

    private static bool SetNewlyCreated(bool value)
    {
        PlayFabManager.instance.newlyCreated = value;
        return true;
    }
}
