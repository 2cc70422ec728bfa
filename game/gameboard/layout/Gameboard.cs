using Moonforge.Production;
using Moonforge.Views;

namespace Moonforge.Board;

/// <summary>The road with all places along it. What stands there reaches each other's goods through the board.</summary>
public sealed partial class Gameboard : BaseViewBehaviour
{
    /// <summary>The workshops' places, from the gate downwards.</summary>
    public List<GeneratorLocator> generatorLocators { get; private set; } = [];

    public CollectorLocator? collectorLocator { get; private set; }

    public SellerLocator? sellerLocator { get; private set; }

    public SceneObject? collectorDroneLocatorContainer { get; private set; }

    public SceneObject? sellerDroneLocatorContainer { get; private set; }

    public NPCLocator? npcLocator { get; private set; }

    /// <summary>Puts the buildings of the player's level onto their places.</summary>
    public IEnumerator<Wait> Populate()
    {
        yield return Wait.NextFrame;
    }

    /// <summary>The place at which a building stands.</summary>
    public BaseInvestmentLocator? GetInvestmentLocatorByName(string? investmentName) => null;

    /// <summary>For tutorials: where a seller, a collector or the first generator on the left stands.</summary>
    public BaseInvestmentLocator? GetInvestmentLocator(InvestmentType investmentType) => null;

    /// <summary>The ice breaks and the ground shakes.</summary>
    public IEnumerator<Wait> BarrierAnimate(bool immediate)
    {
        yield return Wait.NextFrame;
    }
}
