using Moonforge.Economy;

namespace Moonforge.Workers;

/// <summary>Offers cards of the workers whom automation asks for.</summary>
public class WorkerCardsRuleConfig : BaseRewardRuleConfig
{
    /// <summary>How many levels before this one are looked at, too.</summary>
    public int prestigeLevelPadding;

    /// <summary>Files may carry it. Nothing depends on it.</summary>
    public float prestigeLevelPaddingOddsMultiplier;

    /// <summary>As many levels ahead are looked at as well.</summary>
    public bool allowUpcomingPresigeLevels;

    public override ILootTableRule BuildRewardRule() => BuildCardsRule<WorkerCardsLootTableRule>();

    protected T BuildCardsRule<T>()
        where T : WorkerCardsLootTableRule, new()
    {
        var rule = BuildBaseRewardRule<T>();
        rule.prestigeLevelPadding = prestigeLevelPadding;
        rule.allowUpcomingPresigeLevels = allowUpcomingPresigeLevels;
        return rule;
    }
}
