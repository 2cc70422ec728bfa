using Moonforge.Core;

namespace Moonforge.Session;

/// <summary>An entry of a history that the player can read.</summary>
public class GameLogModel : BaseModel
{
    /// <summary>Server time.</summary>
    public int ts;

    public string? msg;
}
