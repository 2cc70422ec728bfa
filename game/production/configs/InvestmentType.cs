namespace Moonforge.Production;

public enum InvestmentType
{
    None,
    Generator,
    Collector,
    Decorative,
    Seller,
}
