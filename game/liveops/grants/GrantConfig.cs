using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Rules;
using Moonforge.Tutorials;

namespace Moonforge.LiveOps;

/// <summary>
/// A present. It is given whenever its conditions are met, so one of them should ask for the player's timer of its name,
/// which tells when it was given last.
/// </summary>
public class GrantConfig
{
    [TextKey("GrantMessage_")]
    public string? name;

    public List<IReward>? rewards;

    public List<IPrerequisite>? prereqs;

    /// <summary>Who hands it over; the foreman unless somebody else does.</summary>
    public NarratorPanel.Options? narrator;
}
