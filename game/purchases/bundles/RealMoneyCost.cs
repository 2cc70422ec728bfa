using Moonforge.Economy;

namespace Moonforge.Purchases;

/// <summary>Marks a shop item as sold by the store. The price is that of the item's bundle.</summary>
public class RealMoneyCost : BaseCost
{
    public override void ScaleAmount(float scale) => RefuseScale();

    public override void ScaleAmount(int scale) => RefuseScale();

    public override ICost Clone() => (ICost)MemberwiseClone();

    private void RefuseScale() => Log.Error($"Invalid method call; ScaleAmount is not implemented in {GetType().Name}");
}
