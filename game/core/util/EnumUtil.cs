namespace Moonforge.Core;

/// <summary>Reads and lists the members of enumerations.</summary>
public static class EnumUtil
{
    /// <summary>The member of a name or number; the default one, with a warning, when there is none.</summary>
    public static T Parse<T>(string? text, bool suppresLog = false)
        where T : struct, Enum
    {
        if (!Enum.TryParse<T>(text, out var value) && !string.IsNullOrEmpty(text) && !suppresLog)
            Log.Warning($"Cannot parse; {text} is not a member of the {typeof(T).Name} enum.");
        return value;
    }

    public static T[] GetValues<T>()
        where T : struct, Enum =>
        Enum.GetValues<T>();

    public static string[] GetNames<T>()
        where T : struct, Enum =>
        Enum.GetNames<T>();

    public static int CountValues<T>(bool countDefaultValue)
        where T : struct, Enum =>
        Enum.GetValues<T>().Length - (countDefaultValue ? 0 : 1);
}
