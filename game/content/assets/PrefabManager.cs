using Halvix;
using Moonforge.Core;

namespace Moonforge.Content;

/// <summary>Finds the templates of everything on screen, by name or by a key of the "Prefabs" table.</summary>
public sealed class PrefabManager : BaseManager<PrefabManager>
{
    /// <summary>The built-in table. The scene may set another.</summary>
    public TextAsset? prefabsCSV;

    private readonly KeyTable m_prefabNamesByKey = new("Prefab", file: "prefab", row: "prefab");

    public bool initialized { get; private set; }

    public IEnumerator<Wait> Initialize()
    {
        if (IsAlreadyInitialized(initialized))
            yield break;
        prefabsCSV ??= BuiltInTexts.Load("Prefabs");
        if (prefabsCSV != null)
            LoadCSV(prefabsCSV);
        else
            Log.Error("prefabs CSV is empty.", this);
        initialized = true;
        yield return Wait.NextFrame;
    }

    public void LoadCSV(TextAsset asset) => m_prefabNamesByKey.Load(asset);

    /// <summary>The template of a name: the downloaded one when the content has it, else the built-in one.</summary>
    public SceneObject? GetPrefab(string? prefabName, string? prefabPath = null, bool suppressDebugLog = false)
    {
        if (string.IsNullOrEmpty(prefabName))
        {
            if (!suppressDebugLog)
                Log.Warning("Cannot get prefab; prefab name is null or empty.", this);
            return null;
        }
        var prefab = AssetManager.instance.LoadAsset<SceneObject>(prefabName, prefabPath);
        if (prefab == null && !suppressDebugLog)
            Log.Warning("Prefab not found " + prefabName, this);
        return prefab;
    }

    public string? GetPrefabName(string key, bool suppressDebugLog = false, GameMode gameMode = GameMode.None) =>
        m_prefabNamesByKey.GetName(key, suppressDebugLog, gameMode);

    public string? GetPrefabNameForCurrentGameMode(string key, bool suppressDebugLog = false) =>
        GetPrefabName(key, suppressDebugLog, GameManager.instance.gameMode);

    public string? GetPrefixedPrefabName(
        string prefix, string? key, bool suppressDebugLog = false, GameMode gameMode = GameMode.None) =>
        GetPrefabName(prefix + key, suppressDebugLog, gameMode);

    public string? GetPrefixedPrefabNameForCurrentGameMode(string prefix, string? key, bool suppressDebugLog = false) =>
        GetPrefixedPrefabName(prefix, key, suppressDebugLog, GameManager.instance.gameMode);

    /// <summary>Puts a copy of a template under a parent.</summary>
    public SceneObject? AddChildPrefab(
        SceneObject? parent, string childPrefabName, bool worldPositionStays = false, bool suppressDebugLog = false) =>
        SceneObjectUtil.AddChild(
            parent, GetPrefab(childPrefabName, suppressDebugLog: suppressDebugLog), worldPositionStays, suppressDebugLog);
}
