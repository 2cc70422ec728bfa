using Moonforge.Production;

namespace Moonforge.Board;

/// <summary>Takes what the lodge has and sells it behind the gate.</summary>
public sealed partial class SellerDrone : BaseInvestmentDrone
{
    public event Action<SellerDrone>? onSellerDroneStateChangeEvent;

    public InvestmentSellerState state { get; private set; }

    /// <summary>Seconds that this trip has spent on each part.</summary>
    public float travelLoadingTimer { get; private set; }

    public float travelEnteringTimer { get; private set; }

    public float travelExitingTimer { get; private set; }

    /// <summary>Calls back whenever it does something else.</summary>
    public void SetOnSellerStateChanged(Action<SellerDrone>? callback)
    {
        onSellerDroneStateChangeEvent -= callback;
        onSellerDroneStateChangeEvent += callback;
    }

    public void SetSpriteVisible(bool visible) { }

    protected override void ChangeState() => onSellerDroneStateChangeEvent.Raise(this);
}
