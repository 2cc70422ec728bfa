using System.Runtime.Serialization;
using Moonforge.Core;

namespace Moonforge.Workers;

/// <summary>The player's record of one worker.</summary>
public class WorkerModel : BaseModel
{
    public int level = 1;

    /// <summary>Cards that are not spent yet.</summary>
    public int cards;

    /// <summary>Whoever has a record has the worker, whatever an old save says.</summary>
    [OnDeserialized]
    private void OnRead(StreamingContext context) => level = Math.Max(level, 1);
}
