using Halvix;
using Moonforge.Content;

namespace Moonforge.Core;

/// <summary>How the running program was built. A build made by hand has no record, and these values.</summary>
public class BuildManifest
{
    private static BuildManifest? m_manifest;
    private static IReadOnlyDictionary<string, object>? buildManifestObject;

    public string? scmCommitId = "BuildCommitId";
    public string? scmBranch = "LocalBranch";
    public string? buildNumber = "0";
    public string? buildStartTime;
    public string? projectId = "local-build";
    public string? bundleId;
    public string? cloudBuildTargetName = "local-target";

    public static BuildManifest GetLocalManifest()
    {
        if (m_manifest != null)
            return m_manifest;
        var record = AssetManager.instance.LoadAssetFromResources<TextAsset>("data/config/BuildManifest")?.text;
        if (record != null)
            Log.Info("MANIFEST CREATED: " + record);
        return m_manifest = JsonUtil.DeserializeObject<BuildManifest>(record) ?? new BuildManifest();
    }

    internal static void Reset() => m_manifest = null;

    /// <summary>Takes what the build service knows while the program runs.</summary>
    public static void InitBuildManifestObject(IReadOnlyDictionary<string, object>? manifestObject) => buildManifestObject = manifestObject;

    public static bool TryGetValue(string key, out object? value)
    {
        value = null;
        return buildManifestObject?.TryGetValue(key, out value) == true;
    }

    /// <summary>Version, build and environment in a few letters.</summary>
    public static string GetInfoText()
    {
        var build = GetLocalManifest().buildNumber;
        var number = string.IsNullOrEmpty(build) ? "" : "b" + build;
        return $"{SystemInfoHelper.bundleVersion}{number} {EnvironmentManager.instance.environmentName}";
    }
}
