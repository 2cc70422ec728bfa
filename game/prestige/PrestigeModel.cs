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

    public void UpdateQuestsCompleted(int delta) => questsCompleted = Math.Max(0, questsCompleted + delta);

    public void UpdateProductionBonus(float delta) => productionBonusPending += delta;

    public void ApplyProductionBonus()
    {
        productionBonus += productionBonusPending;
        productionBonusPending = 0;
    }

    public void UpdateCycle(int newCycle)
    {
        cycle = newCycle;
        ApplyProductionBonus();
    }

    /// <summary>Begins a level from its start; with a delta of 0 the same one again.</summary>
    public void LevelUp(int levelDelta)
    {
        prestigeLevel = (int)Math.Clamp((long)prestigeLevel + levelDelta, 1, int.MaxValue);
        readyToLevelUp = false;
        questsCompleted = 0;
        cycle = 1;
        productionBonus = 0;
        productionBonusPending = 0;
        softWallActive = false;
    }
}
