using Moonforge.Core;

namespace Moonforge.LiveOps;

/// <summary>Assigns the player to variants of experiments.</summary>
public sealed class ExperimentManager : BaseManager<ExperimentManager>
{
    public bool initialized { get; private set; }

    /// <summary>The asset that an active variant puts in place of another, or null.</summary>
    public string? GetActiveAssetPath(string assetFileName) => null;
}
