using Halvix;
using Moonforge.Production;
using Moonforge.Views;

namespace Moonforge.Board;

/// <summary>Has the ring that shows how far a building's work has come.</summary>
public sealed class InvestmentProductionFillerContainer : BaseViewBehaviour
{
    public InvestmentProductionUI? productionUIPrefab;

    public InvestmentProductionUI? productionUIInstance { get; private set; }

    public void Populate(InvestmentConfig? investmentConfig, Action? onClick, bool flipScenery)
    {
        SceneObjectUtil.DestroyChildren(Object, immediate: true);
        productionUIInstance = investmentConfig == null ? null : SceneObjectUtil.AddChildComponent(Object, productionUIPrefab);
        productionUIInstance?.Populate(investmentConfig, onClick, flipScenery);
    }

    public void Refresh() => productionUIInstance?.Refresh();
}
