namespace Moonforge.Production;

public class InvestmentSpeedTrait(string name, InvestmentConfig investmentConfig) : BaseInvestmentTrait(name, investmentConfig);
