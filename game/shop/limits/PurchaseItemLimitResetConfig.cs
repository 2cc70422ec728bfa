using Moonforge.Core;
using Moonforge.Rules;

namespace Moonforge.Shop;

/// <summary>How often something can be bought, and when it can be again.</summary>
public class PurchaseItemLimitResetConfig
{
    public int purchaseCountLimit;

    public int purchaseCountRefillLimit;

    /// <summary>In seconds.</summary>
    public int refillPeriod;

    /// <summary>The windows in which purchases count.</summary>
    public ComplexPrerequisite? startEndPrereqs;

    private CounterPrerequisite? m_limit;

    public int GetRefillPeriod() => purchaseCountRefillLimit < 1 ? 0 : refillPeriod;

    public StartEndPrerequisite? GetValidStartEndPrerequisite()
    {
        if (startEndPrereqs?.prereqs is { Count: > 0 } windows)
            return PrerequisiteHelper.GetFirstPrerequisite<StartEndPrerequisite>(windows, valid: true);
        Log.Warning($"Cannot get valid StartEndPrerequisite; startEndPrereqs{(startEndPrereqs == null ? "" : ".prereqs")} is not set");
        return null;
    }

    /// <summary>Holds while there is something left to buy. It is made once, for whoever asks first.</summary>
    public CounterPrerequisite? GetPurchaseLimitCounterPrerequisite(string key, GameMode gameMode, string comparisonType)
    {
        if (m_limit == null && purchaseCountLimit > 0)
            m_limit = new() { key = key, gameMode = gameMode, value = purchaseCountLimit, comparisonType = comparisonType };
        return m_limit;
    }

    public string? GetPurchaseLimitCounterKey() => m_limit?.key;

    public int GetPurchaseLimitCount() => m_limit?.GetCounter() ?? 0;

    public int GetPurchaseLimit() => m_limit?.value ?? 0;
}
