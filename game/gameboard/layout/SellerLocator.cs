namespace Moonforge.Board;

/// <summary>The gate's place. Its carter sells what the lodge has.</summary>
public sealed class SellerLocator : BaseInvestmentLocator
{
    protected override SceneObject? GetDroneParent() => gameboard?.sellerDroneLocatorContainer;
}
