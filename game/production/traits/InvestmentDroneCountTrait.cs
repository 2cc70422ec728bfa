namespace Moonforge.Production;

public class InvestmentDroneCountTrait(string name, InvestmentConfig investmentConfig) : BaseInvestmentTrait(name, investmentConfig);
