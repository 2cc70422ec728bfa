using Moonforge.Core;

namespace Moonforge.Purchases;

/// <summary>A purchase from the tap, or from the store's delivery, until it is consumed.</summary>
public sealed class IAPPurchase
{
    public string? productId;

    /// <summary>Set for what the store delivers by itself.</summary>
    public IAPType productType;

    /// <summary>Called once, however the purchase ends; <see cref="succeeded"/> tells how.</summary>
    public IAPPurchaseDelegate? purchaseCallback;

    /// <summary>Where it was begun. What the store delivers by itself is for the town.</summary>
    public GameMode gameMode = GameMode.Default;

    public bool isRestorePurchase;
    public string? context;

    /// <summary>The store's own name for the purchase, by which nobody gets it twice.</summary>
    public string? transactionId;

    /// <summary>What the store proves the purchase with. It belongs in no log.</summary>
    public string? validationCode;

    public string? purchaseData;

    /// <summary>Its rewards are granted and saved.</summary>
    public bool succeeded;

    public void SetProof(StorePurchase purchase)
    {
        transactionId = purchase.transactionId;
        validationCode = purchase.validationCode;
        purchaseData = purchase.purchaseData;
    }
}

public delegate void IAPPurchaseDelegate(IAPPurchase purchase);
