using Moonforge.Core;

namespace Moonforge.Collections;

/// <summary>What became of a day.</summary>
public class DayModel : BaseModel
{
    public bool claimedReward;

    /// <summary>Once a boost, however often the course begins anew.</summary>
    public bool claimedPremiumReward;

    public State state;

    public enum State
    {
        /// <summary>Still to come.</summary>
        Blocked,

        /// <summary>The player was there and can take it, also later.</summary>
        Claimable,

        Claimed,

        Missed,
    }

    public void Reset()
    {
        claimedReward = false;
        state = State.Blocked;
    }

    public void ClaimReward()
    {
        claimedReward = true;
        claimedPremiumReward |= ExpeditionManager.instance.IsPremium();
        state = State.Claimed;
    }
}
