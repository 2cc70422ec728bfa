namespace Moonforge.Production;

public class InvestmentCostTrait(string name, InvestmentConfig investmentConfig) : BaseInvestmentTrait(name, investmentConfig);
