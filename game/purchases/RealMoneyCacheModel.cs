using Moonforge.Core;
using Moonforge.Economy;

namespace Moonforge.Purchases;

/// <summary>A recent purchase with real money.</summary>
public class RealMoneyCacheModel : BaseModel
{
    public int timestamp;

    public int realMoneyCost;

    /// <summary>The store's name for the purchase. Who finds it here grants nothing more.</summary>
    public string? transactionId;

    public string? iapName;

    public string? shopItemName;

    public List<IReward>? rewards;
}
