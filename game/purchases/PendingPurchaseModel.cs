using Moonforge.Core;
using Moonforge.Economy;

namespace Moonforge.Purchases;

/// <summary>
/// What a product was to bring when the player bought it, kept until the purchase is over: by the time that it is paid, the
/// offer may be gone.
/// </summary>
public class PendingPurchaseModel : BaseModel
{
    public string? shopItemName;

    public List<IReward>? rewards;

    /// <summary>The player has the rewards; only the shop hasn't counted the purchase.</summary>
    public bool isGranted;
}
