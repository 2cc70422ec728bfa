namespace Moonforge.Purchases;

/// <summary>How the purchases of a period become one amount.</summary>
public enum AmountCalculationType
{
    None,
    Average,
    Accumulative,
}
