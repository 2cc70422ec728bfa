using Moonforge.Content;
using Moonforge.LiveOps;
using Moonforge.Session;

namespace Moonforge.Core;

/// <summary>Fetches configuration records by folder and key, and keeps them: every caller gets the same object.</summary>
public sealed class ConfigManager : BaseManager<ConfigManager>
{
    private readonly Dictionary<(string directory, string key), object> m_cache = [];

    /// <summary>The record of a key, which is the class name unless given; null, with an error, when there is none.</summary>
    public T? GetConfig<T>(string directory = "config", string? key = null, bool suppressError = false)
        where T : class
    {
        if (string.IsNullOrEmpty(key))
            key = typeof(T).Name;
        try
        {
            return Find<T>(directory, key, suppressError);
        }
        catch (Exception failure)
        {
            Log.Error($"Failed to deserialize config {key}: {failure.Message}", this);
            return null;
        }
    }

    /// <summary>
    /// The record for the mode that is played: the main game's own, or the one that the running event brings. In any other
    /// case a warning tells of it, and the caller keeps what it holds.
    /// </summary>
    public T? GetConfigForCurrentGameMode<T>(Func<UserEventTemplateConfig, T?> getEventConfig, T? heldConfig, Component caller)
        where T : class
    {
        var gameMode = GameManager.instance.gameMode;
        if (gameMode == GameMode.Default)
            return GetConfig<T>();
        if (gameMode == GameMode.UserEvent && UserEventManager.instance.HasActivatedEvent())
            return getEventConfig(UserEventManager.instance.activatedTemplate!);
        Log.Warning($"Unable to load config, unsupported game mode: {gameMode}", caller);
        return heldConfig;
    }

    /// <summary>The backend's own text for a key; null when it has none.</summary>
    public string? GetPatchConfig(string key) =>
        PlayFabManager.instance.initialized ? PlayFabManager.instance.titleData?.GetValueOrDefault(key) : null;

    public void InvalidateCache() => m_cache.Clear();

    private T? Find<T>(string directory, string key, bool suppressError)
        where T : class
    {
        if (m_cache.TryGetValue((directory, key), out var cached))
            return (T)cached;
        var text = FindText(directory, key);
        if (text == null)
        {
            if (!suppressError)
                Log.Error("Failed to load config " + key, this);
            return null;
        }
        var record = JsonUtil.DeserializeObject<T>(text, $"{directory}/{key}");
        if (record != null)
            m_cache[(directory, key)] = record;
        return record;
    }

    private string? FindText(string directory, string key)
    {
        // Only players who begin now get patched settings; others keep what they know.
        var patch = PlayFabManager.instance.newlyCreated ? GetPatchConfig(key) : null;
        if (!string.IsNullOrEmpty(patch))
            return patch;
        var assets = AssetManager.instance;
        var asset = assets.LoadAsset<TextAsset>(key)
            ?? assets.LoadAssetFromResources<TextAsset>($"data/{directory}/{key}")
            ?? assets.LoadAssetFromResources<TextAsset>($"{directory}/{key}");
        return asset?.text;
    }
}
