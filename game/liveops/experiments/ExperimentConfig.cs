using Moonforge.Rules;

namespace Moonforge.LiveOps;

/// <summary>Shows players different variants of something, to see which they like.</summary>
public class ExperimentConfig
{
    public string? name;

    /// <summary>The order decides what a roll means.</summary>
    public List<ExperimentVariantConfig>? variants;

    /// <summary>A player takes part only while they are met.</summary>
    public List<IPrerequisite>? prereqs;

    public bool IsActive() => PrerequisiteHelper.CheckPrerequisites(prereqs);

    /// <summary>What players see who were given no variant.</summary>
    public string? GetDefaultVariantName()
    {
        var variant = variants?.Find(variant => variant.isDefault && !string.IsNullOrEmpty(variant.name));
        if (variant == null)
            Log.Warning("Cannot get default variant name; default variant not found.");
        return variant?.name;
    }

    public List<string> GetVariantNames() => [.. (variants ?? []).Select(variant => variant.name!).Where(name => !string.IsNullOrEmpty(name))];

    /// <summary>The last one of a name counts.</summary>
    public ExperimentVariantConfig? GetVariantConfig(string? variantName) =>
        string.IsNullOrEmpty(variantName) ? null : variants?.FindLast(variant => variant.name == variantName);

    public string? GetReplacementAssetPath(string? variantName, string? assetFileName)
    {
        var variant = GetVariantConfig(variantName);
        if (variant == null)
            Log.Warning("Cannot get replacement asset path; variantConfig is null.");
        return variant?.GetReplacementAssetPath(assetFileName);
    }
}
