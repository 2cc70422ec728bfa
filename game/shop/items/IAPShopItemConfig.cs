using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Purchases;
using Moonforge.Rules;

namespace Moonforge.Shop;

/// <summary>An item that is sold for real money, as a bundle of the store.</summary>
public abstract class IAPShopItemConfig : BaseShopItemConfig
{
    /// <summary>The bundle; the item's own name when it is empty.</summary>
    public string? overrideIAPBundleName;

    private List<IPrerequisite>? m_prerequisites;

    [NameOf<IAPBundleConfig>]
    [SpriteKey("ShopItemIcon_")]
    public string? GetIAPBundleName() => string.IsNullOrEmpty(overrideIAPBundleName) ? name : overrideIAPBundleName;

    public IAPBundleConfig? GetIAPBundleConfig() => IAPManager.instance.GetBundleConfig(GetIAPBundleName());

    /// <summary>The item's own conditions and the bundle's.</summary>
    public override List<IPrerequisite>? GetPrerequisites() =>
        m_prerequisites ??= [.. prereqs ?? [], .. GetIAPBundleConfig()?.prereqs ?? []];

    public override ICost? GetCost() => null;

    public override string GetEconomyEventType() =>
        string.IsNullOrEmpty(economyEventTypeOverride) ? "PurchaseIAP" : economyEventTypeOverride;
}
