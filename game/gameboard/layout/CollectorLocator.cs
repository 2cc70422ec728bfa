namespace Moonforge.Board;

/// <summary>The lodge's place. Its porter walks the road.</summary>
public sealed class CollectorLocator : BaseInvestmentLocator
{
    protected override SceneObject? GetDroneParent() => gameboard?.collectorDroneLocatorContainer;
}
