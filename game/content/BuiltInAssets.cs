namespace Moonforge.Content;

/// <summary>What comes with the program, found by name and kind.</summary>
public static class BuiltInAssets
{
    /// <summary>The asset, or null when there is none of that name. No kind asks for any.</summary>
    public static object? Load(string name, Type? assetType)
    {
        if (assetType == null || assetType == typeof(TextAsset))
            return BuiltInTexts.Load(name);
        return null;
    }
}
