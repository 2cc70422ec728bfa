using Moonforge.Core;
using Moonforge.Shop;

namespace Moonforge.Purchases;

/// <summary>A file of bundles, and what they have in common.</summary>
public class IAPBundlesConfig
{
    public IAPBundleConfig? commonValues;

    public List<IAPBundleConfig>? bundles;

    private bool m_commonValuesApplied;

    public List<IAPBundleConfig>? GetIAPBundleConfigs()
    {
        if (!m_commonValuesApplied && commonValues != null)
        {
            foreach (var bundle in bundles ?? [])
            {
                if (bundle != null)
                    TryApplyCommonValues(bundle);
            }
        }
        m_commonValuesApplied = true;
        return bundles;
    }

    /// <summary>Fills what the bundle leaves open, and puts the common conditions before its own.</summary>
    public bool TryApplyCommonValues(IAPBundleConfig? iapBundleConfig)
    {
        if (iapBundleConfig == null)
        {
            Log.Warning("Cannot apply common values; iapBundleConfig is null.");
            return false;
        }
        if (commonValues == null)
            return false;
        var filled = RecordUtil.FillUnset(iapBundleConfig, commonValues, typeof(IAPBundleConfig), nameof(IAPBundleConfig.prereqs));
        // A limit knows whose purchases it counts.
        if (iapBundleConfig.purchaseCountReset is { } limits && limits == commonValues.purchaseCountReset)
            iapBundleConfig.purchaseCountReset = JsonUtil.DeserializeObject<PurchaseItemLimitResetConfig>(JsonUtil.SerializeObject(limits));
        if (commonValues.prereqs is not { } common)
            return filled;
        iapBundleConfig.GetPrerequisites().InsertRange(0, common);
        return true;
    }
}
