namespace Moonforge.Trophies;

/// <summary>Notices what the player has reached.</summary>
public sealed partial class TrophyManager
{
    public void UpdateAchievedTiers(string trophyType) { }

    public bool TryUpdateAchievedTier(ITrophyConfig? trophyConfig) => false;

    public void SetAchievedTier(string trophyName, string trophyType, int tier) { }
}
