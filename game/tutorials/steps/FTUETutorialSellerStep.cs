using Moonforge.Board;
using Moonforge.Economy;
using Moonforge.Production;

namespace Moonforge.Tutorials;

/// <summary>Open the gate, and see the first load paid.</summary>
public sealed class FTUETutorialSellerStep : FTUETutorialInvestmentStep
{
    private readonly List<SellerDrone> m_drones = [];

    public override IEnumerator<Wait> Initialize()
    {
        FollowDrones();
        return base.Initialize();
    }

    protected override void OnInvestmentPurchased(string purchasedName, List<IReward>? rewards, bool rankedUp, bool unlocked)
    {
        base.OnInvestmentPurchased(purchasedName, rewards, rankedUp, unlocked);
        FollowDrones();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        m_drones.ForEach(drone => drone.onSellerDroneStateChangeEvent -= OnSellerDroneStateChange);
    }

    private void FollowDrones()
    {
        foreach (var drone in place?.drones.OfType<SellerDrone>().Except(m_drones).ToList() ?? [])
        {
            drone.SetOnSellerStateChanged(OnSellerDroneStateChange);
            m_drones.Add(drone);
        }
    }

    private void OnSellerDroneStateChange(SellerDrone drone)
    {
        if (drone.state == InvestmentSellerState.Entering)
            OnFinished(track: true);
    }
}
