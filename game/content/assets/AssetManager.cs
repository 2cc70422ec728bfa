using System.Numerics;
using Moonforge.Core;
using Moonforge.LiveOps;

namespace Moonforge.Content;

/// <summary>
/// Finds any asset by name: the variant that an experiment puts in its place, else the downloaded content, else what
/// the program ships.
/// </summary>
public sealed class AssetManager : BaseManager<AssetManager>
{
    public const string PATH_INTRO = "intro/";

    private readonly Dictionary<string, UInt128> bundleVersions = [];
    private readonly Dictionary<string, string> bundleNamesByAssetName = [];
    private readonly Dictionary<string, object> cachedResources = [];

    /// <summary>The set of loaded content changed.</summary>
    public static event Action? assetsUpdatedEvent;

    public bool initializing { get; private set; }

    public bool initialized { get; private set; }

    /// <summary>The key under which downloaded assets are filed: the file's bare name in lower case.</summary>
    public static string GetAssetName(string assetPath) => Path.GetFileNameWithoutExtension(assetPath).ToLowerInvariant();

    public IEnumerator<Wait> PreInitialize()
    {
        UpdateAssets();
        yield return Wait.NextFrame;
    }

    public IEnumerator<Wait> Initialize()
    {
        initializing = true;
        if (IsAssetUpdateRequired())
            UpdateAssets();
        initializing = false;
        initialized = true;
        yield return Wait.NextFrame;
    }

    public T? LoadAsset<T>(string? assetName, string? assetPath = null)
        where T : class =>
        LoadAsset(assetName, assetPath, typeof(T)) as T;

    public object? LoadAsset(string? assetName, string? assetPath = null, Type? assetType = null)
    {
        if (string.IsNullOrEmpty(assetName))
        {
            Log.Warning("Cannot load asset; assetPath is null or empty.", this);
            return null;
        }
        return LoadVariant(assetName, assetType, [])
            ?? LoadDownloaded(assetName, assetType)
            ?? LoadAssetFromResources(assetName, assetPath, assetType);
    }

    public T? LoadAssetFromResources<T>(string assetName, string? assetPath = null)
        where T : class =>
        LoadAssetFromResources(assetName, assetPath, typeof(T)) as T;

    public object? LoadAssetFromResources(string assetName, string? assetPath = null, Type? assetType = null)
    {
        // A template and a sprite may share a name.
        if (cachedResources.TryGetValue(assetName, out var cached) && assetType?.IsInstanceOfType(cached) != false)
            return cached;
        var asset = BuiltInAssets.Load(assetPath + assetName, assetType)
            ?? BuiltInAssets.Load(PATH_INTRO + Path.GetFileNameWithoutExtension(assetName), assetType)
            ?? BuiltInAssets.Load(assetName, assetType);
        if (asset != null)
            cachedResources[assetName] = asset;
        return asset;
    }

    /// <summary>A live copy of a template, named after its file.</summary>
    public SceneObject? InstantiateAsset(string assetPath, Vector2 position = default)
    {
        var template = LoadAsset<SceneObject>(assetPath);
        if (template == null)
            return null;
        var instance = template.Copy();
        instance.Name = Path.GetFileName(assetPath);
        instance.LocalPosition = position;
        instance.LocalRotation = 0;
        return instance;
    }

    /// <summary>
    /// Files the assets of the loaded packages by name and takes the text tables from them. Once these are gone, the shipped
    /// tables are back.
    /// </summary>
    public void UpdateAssets()
    {
        var bundles = AssetBundleManager.instance;
        if (!bundles.assetBundlesEnabled || (bundles.loadedAssetBundleEntries.Count == 0 && bundleVersions.Count == 0))
            return;
        bundleVersions.Clear();
        bundleNamesByAssetName.Clear();
        foreach (var entry in bundles.loadedAssetBundleEntries)
        {
            foreach (var path in entry.bundle?.GetAllAssetNames() ?? [])
            {
                if (!bundleNamesByAssetName.TryAdd(GetAssetName(path), entry.name))
                    Log.Info("Duplicate bundle asset found; " + GetAssetName(path));
            }
            bundleVersions[entry.name] = entry.hash;
        }
        if (LoadAsset<TextAsset>("Localization") is { } localization)
            LocalizationManager.instance.LoadCSV(localization);
        if (LoadAsset<TextAsset>("Sprites") is { } sprites)
            SpriteManager.instance.LoadCSV(sprites);
        if (LoadAsset<TextAsset>("Prefabs") is { } prefabs)
            PrefabManager.instance.LoadCSV(prefabs);
        assetsUpdatedEvent.Raise();
    }

    public bool IsAssetUpdateRequired()
    {
        var bundles = AssetBundleManager.instance;
        return bundles.assetBundlesEnabled && (bundles.loadedAssetBundleEntries.Count != bundleVersions.Count
            || bundles.loadedAssetBundleEntries.Exists(entry => bundleVersions.GetValueOrDefault(entry.name) != entry.hash));
    }

    /// <summary>The path of the variant that an experiment puts in an asset's place, or null.</summary>
    public string? GetExperimentAssetPath(string assetPath)
    {
        if (!ExperimentManager.instance.initialized)
            return null;
        var variant = ExperimentManager.instance.GetActiveAssetPath(Path.GetFileName(assetPath));
        return string.IsNullOrEmpty(variant) ? null : variant;
    }

    public void LogMissingExperimentAsset(string assetName, string variantAssetName)
    {
        Log.Warning($"Experiment asset not found {variantAssetName}.", this);
        LogManager.instance.SendLog("ExperimentAssetNotFoundError", Environment.StackTrace, LogType.Error, new()
        {
            ["OriginalAssetName"] = assetName,
            ["VariantAssetName"] = variantAssetName,
        });
    }

    /// <summary>A variant's own file may have a variant in turn; a chain that comes back to itself ends.</summary>
    private object? LoadVariant(string assetName, Type? assetType, HashSet<string> seen)
    {
        var variantPath = GetExperimentAssetPath(assetName);
        if (variantPath == null)
            return null;
        if (!seen.Add(Path.GetFileName(variantPath)))
        {
            Log.Warning($"Experiment assets lead back to {variantPath}.", this);
            return null;
        }
        var variant = LoadVariant(variantPath, assetType, seen)
            ?? LoadDownloaded(variantPath, assetType)
            ?? LoadAssetFromResources(variantPath, null, assetType);
        if (variant == null)
            LogMissingExperimentAsset(GetAssetName(assetName), GetAssetName(variantPath));
        else
            Log.Info($"Using variant asset {variantPath} in place of {assetName}");
        return variant;
    }

    private object? LoadDownloaded(string assetName, Type? assetType)
    {
        var bundles = AssetBundleManager.instance;
        var key = GetAssetName(assetName);
        return bundles.assetBundlesEnabled && bundleNamesByAssetName.TryGetValue(key, out var bundleName)
            ? bundles.LoadAsset(bundleName, key, assetType)
            : null;
    }
}
