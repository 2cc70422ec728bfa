/*
 * Passes questions about goods, speed and capacity on to InvestmentManager under the building's
 * name, so no amount is kept here that could differ from the manager's.
 */
using Moonforge.Economy;
using Moonforge.Production;

namespace Moonforge.Board;

/// <summary>The goods of the building and those of its neighbours, as its carriers see them.</summary>
public abstract partial class BaseInvestmentLocator
{
    public double GetStorage() => InvestmentManager.instance.GetInvestmentStorage(investmentConfig?.name);

    /// <summary>
    /// Without a config the change is dropped.
    /// </summary>
    public void ModifyStorage(double delta)
    {
        if (investmentConfig != null)
            InvestmentManager.instance.ModifyInvestmentStorage(investmentConfig.name, delta);
    }

    /// <summary>
    /// POINTS stands in both without a config and for a config that has no resource.
    /// </summary>
    public string GetResource() => investmentConfig?.GetResource() ?? ResourceName.POINTS;

    public double GetCurrentProductionSpeed() => InvestmentManager.instance.GetInvestmentCurrentProductionSpeed(investmentConfig?.name);

    public double GetCurrentCapacity() => InvestmentManager.instance.GetInvestmentCurrentCapacity(investmentConfig?.name);
}
