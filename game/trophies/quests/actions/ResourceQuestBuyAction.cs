using Moonforge.Rules;

namespace Moonforge.Trophies;

/// <summary>Bought from now on.</summary>
public class ResourceQuestBuyAction : BaseResourceQuestAction
{
    public override string GetActionName() => "Buy";

    protected override string GetStatisticSuffix() => StatisticName.RESOURCE_BOUGHT_SUFFIX;
}
