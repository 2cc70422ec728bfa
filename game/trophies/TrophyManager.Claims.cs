using Moonforge.Economy;

namespace Moonforge.Trophies;

/// <summary>Pays what was reached.</summary>
public sealed partial class TrophyManager
{
    public bool TryClaimTrophy(
        ITrophyConfig? trophyConfig, int tier, SceneObject? dooberOriginTransform = null, bool showRewards = false) => false;

    public bool TryClaimNextTrophyTier(ITrophyConfig? trophyConfig) => false;

    public void ClaimAllTrophies() { }

    public List<IReward>? ApplyTrophyTierRewards(ITrophyConfig? trophyConfig, int tier) => null;

    public void SetClaimedTier(string trophyName, string? trophyType, int tier) =>
        trophyTierClaimedEvent.RaiseEach(handler => handler(trophyName, trophyType!, tier));
}
