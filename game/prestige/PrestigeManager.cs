using Moonforge.Core;
using Moonforge.Session;

namespace Moonforge.Prestige;

/// <summary>Leads from one crater to the next.</summary>
public sealed class PrestigeManager : BaseManager<PrestigeManager>
{
    /// <summary>The player's level, from 1 on; 0 without a state.</summary>
    public int GetTotalPrestigeLevel() => UserManager.instance.GetUser()?.prestigeModel?.prestigeLevel ?? 0;

    public PrestigeLevelConfig? GetLevelConfig(int prestigeLevel) => null;

    /// <summary>The quests that the board shows; null when there is none.</summary>
    public List<string>? GetCurrentlyDisplayedQuests() => null;

    /// <summary>Notes once for every player that the level needs no reset.</summary>
    public void TryResetLevel()
    {
        const string FLAG = "HasResetLevel";
        if (!UserManager.instance.GetFlag(FLAG, GameMode.Default))
            UserManager.instance.SetFlag(FLAG, true, GameMode.Default);
    }
}
