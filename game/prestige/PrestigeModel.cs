using Moonforge.Core;

namespace Moonforge.Prestige;

/// <summary>How far the player has come through the prestige levels.</summary>
public class PrestigeModel : BaseModel
{
    /// <summary>Stays true once the level's quests are done.</summary>
    public bool readyToLevelUp;

    public int questsCompleted;

    public int prestigeLevel = 1;

    public int cycle = 1;

    /// <summary>Bonus of the cycles that are finished.</summary>
    public float productionBonus;

    /// <summary>Bonus earned in the running cycle.</summary>
    public float productionBonusPending;

    public bool softWallActive;
}
