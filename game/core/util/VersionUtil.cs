using System.Globalization;

namespace Halvix;

/// <summary>Compares version texts of numbers and points.</summary>
public static class VersionUtil
{
    /// <summary>
    /// Whether a version is at least the required one, looking at as many parts as the required one has. A missing text
    /// asks for nothing; a malformed one neither.
    /// </summary>
    public static bool MeetsOrExceedsVersion(string? requiredVersion, string? actualVersion)
    {
        if (string.IsNullOrEmpty(requiredVersion) || string.IsNullOrEmpty(actualVersion))
            return true;
        if (Parse(requiredVersion) is not { } required || Parse(actualVersion) is not { } actual)
        {
            Log.Warning($"Cannot compare versions {requiredVersion} and {actualVersion}; one is malformed.");
            return true;
        }
        for (var i = 0; i < required.Length; i++)
        {
            var part = i < actual.Length ? actual[i] : 0;
            if (part != required[i])
                return part > required[i];
        }
        return true;
    }

    private static int[]? Parse(string version)
    {
        var parts = version.Split('.');
        var numbers = new int[parts.Length];
        for (var i = 0; i < parts.Length; i++)
        {
            if (!int.TryParse(parts[i], NumberStyles.None, CultureInfo.InvariantCulture, out numbers[i]))
                return null;
        }
        return numbers;
    }
}
