using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Rules;
using Moonforge.Shop;

namespace Moonforge.Collections;

/// <summary>How often the box can be emptied, and when it can be again.</summary>
public partial class GachaBoxConfig : IPurchasableItemConfig
{
    private bool m_hasAllConditions;
    private CounterPrerequisite? m_limit;
    private List<IPrerequisite>? m_windows;

    /// <summary>The conditions with those that follow from the box's settings.</summary>
    public List<IPrerequisite> GetPrerequisites()
    {
        prereqs ??= [];
        if (m_hasAllConditions)
            return prereqs;
        m_hasAllConditions = true;
        AddLimit(prereqs);
        if (hideIfAllRewardsMaxOut && boxItems is { Count: > 0 })
            AddPullsLeft(prereqs);
        return prereqs;
    }

    public string? GetPurchaseItemName() => name;

    public int GetPurchaseCountRefillLimit() => completionRefillLimit;

    public int GetPurchaseRefillPeriod() => period;

    public int GetPurchaseLimit() => m_limit?.value ?? 0;

    public int GetPurchaseLimitCount() => m_limit?.GetCounter() ?? 0;

    public string? GetPurchaseLimitCounterKey() => m_limit?.key;

    public StartEndPrerequisite? GetValidStartEndPrerequisite()
    {
        m_windows ??= GetPrerequisites().OfType<ComplexPrerequisite>()
            .FirstOrDefault(group => group.operatorType == "or" && PrerequisiteHelper.HasAllPrerequisitesOfType<StartEndPrerequisite>(group.prereqs))
            ?.prereqs ?? GetPrerequisites();
        return PrerequisiteHelper.GetFirstPrerequisite<StartEndPrerequisite>(m_windows, valid: true);
    }

    public int GetEndPeriodTimestamp() => GetValidStartEndPrerequisite()?.GetEndTimestamp()
        ?? PrerequisiteHelper.GetFirstPrerequisite<EndPrerequisite>(prereqs, valid: true)?.GetTimestamp()
        ?? 0;

    /// <summary>Holds while the box can be emptied once more; none when there is no limit.</summary>
    public CounterPrerequisite? CreatePurchaseLimitPrerequisite() =>
        completionCountLimit > 0 && PurchasableItemConfigHelper.BuildPurchaseCounterLimitKey(this) is { Length: > 0 } key
            ? new() { key = key, value = completionCountLimit, comparisonType = ComparisonType.LT, gameMode = gameMode }
            : null;

    /// <summary>A limit that stands among the conditions already is the box's own.</summary>
    private void AddLimit(List<IPrerequisite> conditions)
    {
        var limit = CreatePurchaseLimitPrerequisite();
        var key = PurchasableItemConfigHelper.BuildPurchaseCounterLimitKey(this);
        m_limit = conditions.OfType<CounterPrerequisite>().FirstOrDefault(
            counter => limit?.IsEquivalent(counter) ?? (counter.key == key && counter.comparisonType == ComparisonType.LT));
        if (m_limit == null && limit != null)
            conditions.Add(m_limit = limit);
    }

    private void AddPullsLeft(List<IPrerequisite> conditions)
    {
        if (!boxItems!.Exists(item => item?.reward is ILimitedReward))
        {
            Log.Warning($"Cannot add GachaBoxAllRewardsNotMaxOutPrereq; gacha box {name} has at least a reward that does not "
                + $"implement {nameof(ILimitedReward)}");
        }
        else if (!conditions.OfType<GachaBoxHasPullsLeftPrerequisite>().Any(condition => condition.gachaBoxName == name))
        {
            conditions.Add(new GachaBoxHasPullsLeftPrerequisite { gachaBoxName = name });
        }
    }
}
