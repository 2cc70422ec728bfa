using System.Text.RegularExpressions;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Assets;
using Moonforge.Workers;

namespace Moonforge.Content;

/// <summary>Finds the sprites of everything on screen by a key of the "Sprites" table.</summary>
public sealed partial class SpriteManager : BaseManager<SpriteManager>
{
    private const string RESOURCE_ICON = "ResourceIcon_";

    /// <summary>The built-in table. The scene may set another.</summary>
    public TextAsset? spritesCSV;

    /// <summary>Drawn for any name that finds no sprite.</summary>
    public Sprite? missingSprite;

    private readonly KeyTable m_spriteNamesByKey = new("Sprite", file: "sprites", row: "sprite");
    private readonly Dictionary<string, Sprite?> m_spritesByName = [];
    private readonly Stack<string> m_resolving = [];

    public bool initialized { get; private set; }

    public IEnumerator<Wait> Initialize()
    {
        if (IsAlreadyInitialized(initialized))
            yield break;
        missingSprite ??= SpriteLibrary.Find("Missing");
        if (missingSprite == null)
            Log.Warning("No missing sprite is undefined.", this);
        spritesCSV ??= BuiltInTexts.Load("Sprites");
        if (spritesCSV != null)
            LoadCSV(spritesCSV);
        else
            Log.Error("sprites CSV is empty.", this);
        AssetManager.assetsUpdatedEvent += OnAssetsUpdated;
        initialized = true;
        yield return Wait.NextFrame;
    }

    public void LoadCSV(TextAsset asset) => m_spriteNamesByKey.Load(asset);

    /// <summary>The sprite name of a key; a value in double square brackets is the key of another sprite.</summary>
    public string? GetSpriteName(string key, bool suppressDebugLog = false, GameMode gameMode = GameMode.None) =>
        ResolveAliases(m_spriteNamesByKey.GetName(key, suppressDebugLog, gameMode));

    public string? GetPrefixedSpriteName(
        string prefix, string? key, bool suppressDebugLog = false, GameMode gameMode = GameMode.None) =>
        GetSpriteName(prefix + key, suppressDebugLog, gameMode);

    /// <summary>The sprite of a name, downloaded or built in, else the placeholder.</summary>
    public Sprite? LoadSprite(string? spriteName, bool suppressDebugLog = false)
    {
        if (string.IsNullOrEmpty(spriteName))
            return missingSprite;
        if (!m_spritesByName.TryGetValue(spriteName, out var sprite))
        {
            sprite = AssetManager.instance.LoadAsset<Sprite>(spriteName);
            m_spritesByName[spriteName] = sprite;
        }
        if (sprite == null && !suppressDebugLog)
            Log.Warning("Missing sprite " + spriteName, this);
        return sprite ?? missingSprite;
    }

    /// <summary>The sprite of a key; null, and no placeholder, when the table lacks the key.</summary>
    public Sprite? LoadPrefixedSprite(
        string prefix, string? key, bool suppressDebugLog = false, GameMode gameMode = GameMode.None) =>
        GetPrefixedSpriteName(prefix, key, suppressDebugLog, gameMode) is { } name ? LoadSprite(name, suppressDebugLog) : null;

    public Sprite? LoadPrefixedSpriteForCurrentGameMode(string prefix, string? key, bool suppressDebugLog = false) =>
        LoadPrefixedSprite(prefix, key, suppressDebugLog, GameManager.instance.gameMode);

    public string GetResourceIconKey(string resourceName, GameMode gameMode = GameMode.None) => RESOURCE_ICON
        + (gameMode == GameMode.Default
            ? resourceName
            : ResourceManager.instance.TryAppendEligibleEventTemplateName(resourceName, gameMode));

    public string? GetResourceIconName(string resourceName, GameMode gameMode = GameMode.None) =>
        GetSpriteName(GetResourceIconKey(resourceName, gameMode));

    public Sprite? GetResourceIcon(string resourceName, GameMode gameMode = GameMode.None) =>
        LoadSprite(GetResourceIconName(resourceName, gameMode));

    /// <summary>A worker's portrait, as it is in the current mode unless another one is named.</summary>
    public Sprite? LoadWorkerIcon(string? workerName, GameMode gameMode = GameMode.None) =>
        LoadPrefixedSprite("WorkerIcon_", workerName, gameMode: gameMode == GameMode.None ? GameManager.instance.gameMode : gameMode);

    /// <summary>What lies behind a worker of a rarity. Here it is Default that stands for the current mode.</summary>
    public Sprite? LoadWorkerBackgroundImage(WorkerRarity rarity, GameMode gameMode = GameMode.None) => LoadPrefixedSprite(
        "WorkerRewardRarityIcon_", rarity.ToString(), gameMode: gameMode == GameMode.Default ? GameManager.instance.gameMode : gameMode);

    protected override void OnDisabled() => AssetManager.assetsUpdatedEvent -= OnAssetsUpdated;

    private void OnAssetsUpdated() => m_spritesByName.Clear();

    private string? ResolveAliases(string? value)
    {
        if (string.IsNullOrEmpty(value))
            return value;
        foreach (Match match in ReferenceRegex().Matches(value))
            value = ResolveAlias(match.Groups[1].Value);
        return value;
    }

    /// <summary>Aliases may lead to further ones, but not back to one that is being resolved.</summary>
    private string? ResolveAlias(string key)
    {
        if (m_resolving.Contains(key))
        {
            Log.Warning($"Sprite aliases lead back to {key}.", this);
            return null;
        }
        m_resolving.Push(key);
        var name = key.StartsWith(RESOURCE_ICON, StringComparison.Ordinal)
            ? GetResourceIconName(key.Replace(RESOURCE_ICON, ""))
            : GetSpriteName(key);
        m_resolving.Pop();
        return name;
    }

    [GeneratedRegex(@"\[{2}(.*)\]{2}")]
    private static partial Regex ReferenceRegex();
}
