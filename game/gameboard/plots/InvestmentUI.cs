using Moonforge.Production;
using Moonforge.Views;

namespace Moonforge.Board;

/// <summary>The card at a building's foot, which sells its levels.</summary>
public sealed class InvestmentUI : BaseViewBehaviour
{
    public InvestmentConfig? investmentConfig { get; private set; }

    public void Populate(InvestmentConfig? investmentConfig, bool flip) => this.investmentConfig = investmentConfig;
}
