using Moonforge.Rules;

namespace Moonforge.Purchases;

/// <summary>When a purchase that began in a store's own offer goes on. It has no effect: stores promote nothing in this build.</summary>
public class IAPStorePromotionConfig
{
    public List<IPrerequisite>? iapPromotionProcessPrereqs;
}
