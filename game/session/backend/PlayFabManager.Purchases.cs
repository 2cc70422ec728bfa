namespace Moonforge.Session;

/// <summary>What the player has paid for in a store.</summary>
public sealed partial class PlayFabManager
{
    private readonly RequestState m_provisionPurchase;

    public PlayFabError? provisionPurchaseError => m_provisionPurchase.error;

    /// <summary>Asks whether the player may have what a purchase brings.</summary>
    public IEnumerator<Wait> ProvisionPurchase(string purchaseData, string validationCode, Action? successCallback)
    {
        Trace("ProvisionPurchase");
        return Send(m_provisionPurchase, backend => backend.ProvisionPurchase(purchaseData, validationCode), _ => successCallback?.Invoke());
    }
}
