using Moonforge.Rules;

namespace Moonforge.Production;

/// <summary>A number of one investment.</summary>
public abstract class BaseInvestmentTrait(string name, InvestmentConfig investmentConfig) : Trait(name, 0)
{
    public InvestmentConfig investmentConfig { get; } = investmentConfig;
}
