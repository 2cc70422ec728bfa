using Moonforge.Rules;

namespace Moonforge.Trophies;

/// <summary>Earned from now on.</summary>
public class ResourceQuestEarnAction : BaseResourceQuestAction
{
    public override string GetActionName() => "Earn";

    protected override string GetStatisticSuffix() => StatisticName.RESOURCE_EARNED_SUFFIX;
}
