namespace Moonforge.Production;

/// <summary>One thing that can stand on the board.</summary>
public class InvestmentConfig
{
    public string? name;

    public InvestmentType type;
}
