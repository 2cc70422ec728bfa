using Moonforge.Economy;

namespace Moonforge.Production;

public partial class WelcomeBackDialog
{
    /// <summary>Multiplies what came in for a price. True when it was done.</summary>
    public delegate bool BoolIntICostDelegate(int multiplier, ICost? cost);

    public sealed class Options
    {
        /// <summary>In seconds.</summary>
        public int offlineTime;
        public Dictionary<string, double> resourcesEarned = [];
        public int secondProductionMultiplier;
        public ResourceCost? secondMultiplierCost;
        public BoolIntICostDelegate? onSecondMultiplierButtonCallback;

        /// <summary>Called once, however the dialog is closed.</summary>
        public Action? closeButtonCallback;
    }
}
