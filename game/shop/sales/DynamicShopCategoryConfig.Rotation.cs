using System.Diagnostics.CodeAnalysis;
using Moonforge.Rules;
using Moonforge.Session;

namespace Moonforge.Shop;

/// <summary>Whose turn it is.</summary>
public partial class DynamicShopCategoryConfig
{
    /// <summary>The sale that came last, with its record. There may be none in the present bundle.</summary>
    public bool FindLastActiveDynamicData([NotNullWhen(true)] out SmartShopSaleConfig? sale, [NotNullWhen(true)] out TimedShopItemModel? model)
    {
        var models = UserManager.instance.GetSmartShopItemModelsByName(name)?.Values.OfType<TimedShopItemModel>().ToList() ?? [];
        models.ForEach(started => started.CorrectStarts());
        model = models.MaxBy(started => started.activeStartTimestamp);
        sale = GetSmartShopSaleConfig(ShopManager.instance.GetActiveDynamicBundleName(), model?.name);
        return model != null && sale != null;
    }

    /// <summary>Whether a sale has been there, and then away, for its time.</summary>
    public bool HasExpired(SmartShopSaleConfig sale, TimedShopItemModel model)
    {
        var end = model.activeStartTimestamp + sale.durationTime;
        if (model.cooldownTimestamp < model.activeStartTimestamp && end < now)
            model.cooldownTimestamp = end;
        return model.activeStartTimestamp < model.cooldownTimestamp && now >= model.cooldownTimestamp + sale.cooldownTime;
    }

    /// <summary>
    /// The first sale that hasn't had its turn. Turns that are over by now count as taken; after all of them the last sale
    /// comes again and again.
    /// </summary>
    public bool FindNextSmartSaleConfig(
        DynamicSaleBundleConfig? bundle, int start,
        [NotNullWhen(true)] out SmartShopSaleConfig? sale, [NotNullWhen(true)] out TimedShopItemModel? model)
    {
        (sale, model) = (null, null);
        if (!PrerequisiteHelper.CheckPrerequisites(bundle?.prereqs))
            return false;
        foreach (var next in bundle?.smartShopSaleConfigs ?? [])
        {
            if (next == null || !PrerequisiteHelper.CheckPrerequisites(next.prereqs) || !next.CanBuildNewShopItemConfig(null))
                continue;
            sale = next;
            if (UserManager.instance.GetSmartShopItemModel(name!, next.name ?? "") is TimedShopItemModel)
                continue;
            model = Remember(new TimedShopItemModel { name = next.name, activeStartTimestamp = start });
            if (!HasExpired(next, model))
                return true;
            start += next.durationTime + next.cooldownTime;
        }
        model = sale == null ? null : Repeat(sale, start);
        return sale != null && model != null;
    }

    /// <summary>The present one of the turns that follow each other from a moment on.</summary>
    private TimedShopItemModel? Repeat(SmartShopSaleConfig sale, int start)
    {
        var period = sale.durationTime + sale.cooldownTime;
        if (now < start || period < 1)
            return null;
        var model = new TimedShopItemModel { name = sale.name, activeStartTimestamp = now - (now - start) % period };
        if (model.activeStartTimestamp + sale.durationTime < now)
            model.cooldownTimestamp = model.activeStartTimestamp + sale.durationTime;
        return Remember(model);
    }

    private TimedShopItemModel Remember(TimedShopItemModel model)
    {
        SmartShopSystemHelper.RecordSmartShopItem(name, model, createIfEmpty: false);
        return model;
    }

    /// <summary>Begins with another bundle when the present one is over, or an earlier one is possible. Whether it did.</summary>
    private bool TryChangeBundle()
    {
        var shop = ShopManager.instance;
        var bundle = dynamicBundleItems?.Find(bundle => bundle != null && PrerequisiteHelper.CheckPrerequisites(bundle.prereqs));
        if (bundle == null || (bundle.name == shop.GetActiveDynamicBundleName() && !shop.HasActiveDynamicBundleExpired(name, bundle.name)))
            return false;
        shop.ResetDynamicBundles();
        shop.SetActiveDynamicBundleName(bundle.name ?? "");
        shop.SetStartActiveDynamicBundleTime(now);
        return true;
    }
}
