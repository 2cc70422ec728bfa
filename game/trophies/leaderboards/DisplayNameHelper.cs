using Moonforge.Content;

namespace Moonforge.Trophies;

/// <summary>What players are called on leaderboards: by their first name, or by one that their account gives them.</summary>
public static class DisplayNameHelper
{
    private const int NUM_PLAYFAB_DIGITS_TO_APPEND = 4;

    /// <summary>More digits of an account wouldn't fit into a number.</summary>
    private const int MAX_DIGITS = 9;

    private static List<string>? s_displayNamePrefixes;

    public static string? GetLeaderboardDisplayName(string? displayName, string playFabId) =>
        displayName?.Trim() is { Length: > 0 } name ? GetFirstNameAndLastInitial(name) : GetDisplayNameForPlayFabId(playFabId);

    /// <summary>"Nell Wick" is "Nell W."; other names stay.</summary>
    public static string GetFirstNameAndLastInitial(string name)
    {
        var space = name.IndexOf(' ');
        var end = space + 2;
        // Some signs take two characters.
        if (end < name.Length && char.IsLowSurrogate(name[end]))
            end++;
        return space >= 0 && end < name.Length ? name[..end] + "." : name;
    }

    /// <summary>Always the same for an account.</summary>
    public static string? GetDisplayNameForPlayFabId(string playFabId)
    {
        var prefixes = GetDisplayNamePrefixes();
        if (prefixes.Count == 0)
        {
            Log.Warning("Cannot get display name for PlayFab id; displayNamePrefixes is null or empty.");
            return null;
        }
        _ = int.TryParse(string.Concat(playFabId.Where(char.IsAsciiDigit).Take(MAX_DIGITS)), out var number);
        return $"{prefixes[number % prefixes.Count]} #{playFabId[^Math.Min(NUM_PLAYFAB_DIGITS_TO_APPEND, playFabId.Length)..]}";
    }

    public static List<string> GetDisplayNamePrefixes()
    {
        if (s_displayNamePrefixes != null)
            return s_displayNamePrefixes;
        if (AssetManager.instance.LoadAsset<TextAsset>("data/DisplayNamePrefixes") is not { } asset)
        {
            Log.Warning("Cannot get DisplayNamePrefixes; asset is null.");
            return [];
        }
        s_displayNamePrefixes = [];
        var reader = new TextTableReader(asset.bytes);
        while (reader.ReadRecord() is { } record)
        {
            if (record is [{ Length: > 0 } prefix, ..])
                s_displayNamePrefixes.Add(prefix);
        }
        return s_displayNamePrefixes;
    }
}
