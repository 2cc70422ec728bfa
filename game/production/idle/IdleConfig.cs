using Moonforge.Economy;

namespace Moonforge.Production;

/// <summary>What time away is worth.</summary>
public class IdleConfig
{
    /// <summary>Seconds away that are worth a dialog.</summary>
    public int offlineDialogCooldown;

    /// <summary>How much of the time away the workshops use.</summary>
    public float offlineTimeMultiplier = 1;

    /// <summary>In seconds; whoever stays away longer gets no more.</summary>
    public int offlineTimeCap = 604800;

    public ResourceCost? tripleProductionResourceCost;
}
