using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;

namespace Moonforge.Shop;

/// <summary>Which files make up the shop's catalogue, and what things are worth.</summary>
public class ShopConfig
{
    private const string FOLDER = "config/shop_categories";

    /// <summary>How much "Premium" a unit of real money is worth; 0 turns the conversion off.</summary>
    public double singleDollarToPremium;

    /// <summary>What rewards cost in a resource, by its name.</summary>
    [NameOf<ResourceConfig>]
    public Dictionary<string, RewardCostConfig>? resourceToRewardCostConfig;

    /// <summary>The categories that come first.</summary>
    public List<string>? categoryDisplayOrder;

    /// <summary>The catalogue's files, and whether one has to wait for downloaded content.</summary>
    [ConfigFile("shop_categories")]
    public Dictionary<string, bool>? includedFileNames;

    private List<ShopCategoryFileConfig>? m_files;
    private List<ShopCategoryConfig>? m_categories;
    private List<IShopItemConfig>? m_items;

    public List<ShopCategoryConfig> GetShopCategoryConfigs() =>
        m_categories ??= [.. GetFiles().Select(file => file.shopCategoryConfig).OfType<ShopCategoryConfig>()];

    public List<IShopItemConfig> GetShopItemConfigs() =>
        m_items ??= [.. GetFiles()
            .Where(file => file.shopCategoryConfig != null)
            .SelectMany(file => file.shopItemsConfig?.GetShopItemConfigs() ?? [])];

    public RewardCostConfig? GetRewardCostConfig(string? resourceName)
    {
        const string FAILURE = "Failed to get base resource cost to resard; ";
        if (string.IsNullOrEmpty(resourceName))
            return null;
        var costs = resourceToRewardCostConfig?.GetValueOrDefault(resourceName);
        if (costs == null)
        {
            Log.Warning(FAILURE + (resourceToRewardCostConfig == null
                ? "resourceToRewardCostConfig is not set"
                : $"{resourceName} is not mapped to a {nameof(RewardCostConfig)}"));
        }
        return costs;
    }

    private List<ShopCategoryFileConfig> GetFiles() => m_files ??=
    [
        .. (includedFileNames ?? [])
            .Where(file => !file.Value || AssetBundleManager.instance.AreAllBundlesLoaded())
            .Select(file => ConfigManager.instance.GetConfig<ShopCategoryFileConfig>(FOLDER, file.Key))
            .OfType<ShopCategoryFileConfig>(),
    ];
}
