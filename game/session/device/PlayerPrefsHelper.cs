/*
 * Reads and writes typed values through one replaceable store. All setters end in Set, which
 * writes at once but saves only if asked, so several writes can share one later Save.
 */
namespace Moonforge.Session;

/// <summary>Typed access to the device store. Written values last once the store is saved.</summary>
public static class PlayerPrefsHelper
{
    /// <summary>Where the values are kept; the program sets a durable one before anything else.</summary>
    public static IDeviceStore store { get; set; } = new MemoryDeviceStore();

    public static void Save() => store.Save();

    public static void TrySave(bool saveImmediately)
    {
        if (saveImmediately)
            Save();
    }

    /// <summary>
    /// The default is a number too: 1 stands for true. A stored 2 reads as false, as only 1 is
    /// true.
    /// </summary>
    public static bool GetBool(string key, int defaultValue = 0) => GetInt(key, defaultValue) == 1;

    public static void SetBool(string key, bool value, bool saveImmediately = false) => Set(key, value ? 1 : 0, saveImmediately);

    /// <summary>
    /// A value of another type counts as missing. After SetFloat(key, 3), this returns the default,
    /// not 3; the other getters do likewise.
    /// </summary>
    public static int GetInt(string key, int defaultValue = 0) => store.Get(key) as int? ?? defaultValue;

    public static void SetInt(string key, int value, bool saveImmediately = false) => Set(key, value, saveImmediately);

    public static float GetFloat(string key, float defaultValue = 0) => store.Get(key) as float? ?? defaultValue;

    public static void SetFloat(string key, float value, bool saveImmediately = false) => Set(key, value, saveImmediately);

    public static string GetString(string key, string defaultValue = "") => store.Get(key) as string ?? defaultValue;

    public static void SetString(string key, string value, bool saveImmediately = false) => Set(key, value, saveImmediately);

    public static void DeleteKey(string key, bool saveImmediately = false)
    {
        store.Delete(key);
        TrySave(saveImmediately);
        Log.Info($"Deleted PlayerPrefs key \"{key}\"!");
    }

    public static void DeleteAll(bool saveImmediately = false)
    {
        store.DeleteAll();
        TrySave(saveImmediately);
        Log.Info("Deleted all PlayerPrefs!");
    }

    /// <summary>
    /// The boxed type is kept with the value and decides which getter finds it again.
    /// </summary>
    private static void Set(string key, object value, bool saveImmediately)
    {
        store.Set(key, value);
        TrySave(saveImmediately);
    }
}
