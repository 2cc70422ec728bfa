using Moonforge.Rules;

namespace Moonforge.Shop;

/// <summary>Something that can be bought only so many times, altogether, in a window of time, or until it refills.</summary>
public interface IPurchasableItemConfig
{
    List<IPrerequisite>? GetPrerequisites();

    string? GetPurchaseItemName();

    /// <summary>Below 1 there is nothing to refill.</summary>
    int GetPurchaseCountRefillLimit();

    /// <summary>In seconds.</summary>
    int GetPurchaseRefillPeriod();

    /// <summary>Below 1 there is no limit.</summary>
    int GetPurchaseLimit();

    int GetPurchaseLimitCount();

    /// <summary>The window that is open now.</summary>
    StartEndPrerequisite? GetValidStartEndPrerequisite();

    int GetEndPeriodTimestamp();

    string? GetPurchaseLimitCounterKey();
}
