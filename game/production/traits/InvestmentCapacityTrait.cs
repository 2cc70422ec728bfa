namespace Moonforge.Production;

public class InvestmentCapacityTrait(string name, InvestmentConfig investmentConfig) : BaseInvestmentTrait(name, investmentConfig);
