namespace Moonforge.Purchases;

/// <summary>How a store product can be bought. Only <see cref="Consumable"/> and <see cref="Subscription"/> can.</summary>
public enum IAPType
{
    None,
    Consumable,
    NonConsumable,
    Subscription,
}
