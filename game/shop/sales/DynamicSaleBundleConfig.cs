using Moonforge.Rules;

namespace Moonforge.Shop;

/// <summary>Sales that come one after another.</summary>
public class DynamicSaleBundleConfig
{
    public string? name;

    /// <summary>Seconds until the shop looks for a bundle again.</summary>
    public int duration = 180;

    public List<IPrerequisite>? prereqs;

    public List<SmartShopSaleConfig>? smartShopSaleConfigs;

    public SmartShopSaleConfig? GetSmartShopSaleConfig(string? saleName) =>
        string.IsNullOrEmpty(saleName) ? null : smartShopSaleConfigs?.Find(sale => sale?.name == saleName);
}
