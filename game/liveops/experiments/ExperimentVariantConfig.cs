namespace Moonforge.LiveOps;

/// <summary>One of the things that an experiment shows.</summary>
public class ExperimentVariantConfig
{
    public string? name;

    /// <summary>How many get it, compared with the other variants. Nobody does at 0.</summary>
    public float percent;

    /// <summary>For players without a variant of their own.</summary>
    public bool isDefault;

    /// <summary>Assets that others stand in for.</summary>
    public Dictionary<string, string>? replacementAssetPaths;

    public string? GetReplacementAssetPath(string? assetFileName)
    {
        if (!string.IsNullOrEmpty(assetFileName))
            return replacementAssetPaths?.GetValueOrDefault(assetFileName);
        Log.Warning("Cannot get replacement asset path; assetFileName is null or empty.");
        return null;
    }
}
