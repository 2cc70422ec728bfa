using Moonforge.Core;
using Moonforge.Session;

namespace Moonforge.Prestige;

/// <summary>Lets players begin a level anew that an update has changed.</summary>
public sealed partial class PrestigeManager
{
    /// <summary>Notes once for every player that the level needs no reset.</summary>
    public void TryResetLevel()
    {
        const string FLAG = "HasResetLevel";
        if (!UserManager.instance.GetFlag(FLAG, GameMode.Default))
            UserManager.instance.SetFlag(FLAG, true, GameMode.Default);
    }
}
