using Moonforge.Rules;

namespace Moonforge.Trophies;

/// <summary>Spent from now on.</summary>
public class ResourceQuestSpendAction : BaseResourceQuestAction
{
    public override string GetActionName() => "Spend";

    protected override string GetStatisticSuffix() => StatisticName.RESOURCE_SPENT_SUFFIX;
}
