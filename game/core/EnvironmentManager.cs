using Moonforge.Content;
using Newtonsoft.Json.Linq;

namespace Moonforge.Core;

/// <summary>What differs from one build to another, read once from the environment file. Without it nothing starts.</summary>
public sealed class EnvironmentManager : BaseManager<EnvironmentManager>
{
    /// <summary>What the program was started with in place of the file's entries.</summary>
    public static Dictionary<string, JToken> startSettings { get; } = [];

    public JObject? config { get; private set; }

    public bool initialized { get; private set; }

    /// <summary>Turns the developers' tools on.</summary>
    public bool developmentMode => GetConfigValue("DevelopmentMode")?.Value<bool>() ?? false;

    public string? environmentName => GetConfigValue("name")?.Value<string>();

    public void Initialize()
    {
        if (initialized)
            return;
        if (AssetManager.instance.LoadAssetFromResources<TextAsset>("data/config/environment") is not { } file)
        {
            Log.Error("Environment config is missing.", this);
            return;
        }
        try
        {
            config = JObject.Parse(file.text);
            foreach (var (key, value) in startSettings)
                config[key] = value;
            initialized = true;
        }
        catch (Newtonsoft.Json.JsonException)
        {
            Log.Error("Failed to parse environment config.", this);
        }
    }

    /// <summary>An entry of the file; null when it is missing.</summary>
    public JToken? GetConfigValue(string key)
    {
        if (!initialized)
        {
            Log.Warning($"{nameof(EnvironmentManager)} is not initialized yet.", this);
            return null;
        }
        return config?[key];
    }
}
