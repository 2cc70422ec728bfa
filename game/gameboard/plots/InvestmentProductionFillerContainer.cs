using Moonforge.Views;

namespace Moonforge.Board;

/// <summary>Has the ring that shows how far a building's work has come.</summary>
public sealed class InvestmentProductionFillerContainer : BaseViewBehaviour
{
    public InvestmentProductionUI? productionUIInstance { get; private set; }
}
