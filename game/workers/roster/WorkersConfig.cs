using Moonforge.Core;

namespace Moonforge.Workers;

/// <summary>The people of the town and what their training costs.</summary>
public class WorkersConfig
{
    /// <summary>The lists of workers, and whether one has to wait for downloaded content.</summary>
    [ConfigFile("workers")]
    public Dictionary<string, bool>? workerFileNames;

    /// <summary>As "#RRGGBB".</summary>
    public Dictionary<WorkerRarity, string>? rarityColors;

    public WorkerLevelsConfig? levels;

    /// <summary>How grey workers are whom the player doesn't have.</summary>
    public float lockedWorkerTintAlpha;
}
