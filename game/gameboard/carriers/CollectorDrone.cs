using Moonforge.Production;

namespace Moonforge.Board;

/// <summary>Goes down the road, takes what the workshops have, and brings it to the lodge.</summary>
public sealed partial class CollectorDrone : BaseInvestmentDrone
{
    public InvestmentCollectorState state { get; private set; }

    /// <summary>The point of the road where it is or goes to; -1 is its home by the gate.</summary>
    public int currentPathIndex { get; private set; } = -1;

    /// <summary>Where the way back began.</summary>
    public int returnStartPathIdex { get; private set; }

    public double stashAmountOnReturnStart { get; private set; }

    /// <summary>Seconds that this trip has spent on each part.</summary>
    public float travelUnloadingTimer { get; private set; }

    public float travelReturningTimer { get; private set; }

    public float travelCollectingTimer { get; private set; }

    public float travelLoadingTimer { get; private set; }
}
