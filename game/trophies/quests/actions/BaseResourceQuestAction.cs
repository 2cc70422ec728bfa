using Moonforge.Rules;

namespace Moonforge.Trophies;

/// <summary>Something to do with a resource.</summary>
public abstract class BaseResourceQuestAction : BaseQuestAction
{
    protected override string GetStatisticPrefix() => StatisticName.RESOURCE_PREFIX;
}
