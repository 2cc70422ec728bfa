namespace Moonforge.Production;

public class InvestmentDroneMoveTimeTrait(string name, InvestmentConfig investmentConfig) : BaseInvestmentTrait(name, investmentConfig);
