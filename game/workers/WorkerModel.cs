using Moonforge.Core;

namespace Moonforge.Workers;

/// <summary>The player's record of one worker.</summary>
public class WorkerModel : BaseModel
{
    public int level = 1;

    /// <summary>Cards that are not spent yet.</summary>
    public int cards;
}
