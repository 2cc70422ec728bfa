namespace Moonforge.Prestige;

/// <summary>The way out of a crater.</summary>
public sealed partial class PrestigeManager
{
    /// <summary>The town moves on.</summary>
    public static event Action? onPrestigeEvent;

    public void DecidePrestige() { }

    public void Prestige(int levelDelta, bool showRewards) => onPrestigeEvent.Raise();
}
