using Moonforge.Session;

namespace Moonforge.Content;

/// <summary>The texts of all languages. There is one for the whole program; it outlives every restart.</summary>
public static class LanguageTable
{
    /// <summary>Where the device keeps the language that a start takes.</summary>
    public const string LANGUAGE_KEY = "Language";

    private const string DEFAULT_TABLE = "DefaultStrings";

    private static readonly Dictionary<string, string[]> s_entries = [];
    private static List<string> s_languages = [];
    private static string s_currentLanguage = "";
    private static int s_currentColumn = -1;
    private static bool s_loaded;

    public static IReadOnlyList<string> languages
    {
        get
        {
            LoadOnFirstUse();
            return s_languages;
        }
    }

    /// <summary>The language in use. It is remembered on the device when the table has it.</summary>
    public static string currentLanguage
    {
        get => s_currentLanguage;
        set
        {
            if (value == s_currentLanguage)
                return;
            s_currentLanguage = value;
            if (s_entries.Count == 0)
                LoadOnFirstUse();
            if (s_entries.Count > 0 && s_languages.Contains(value))
            {
                s_currentColumn = s_languages.IndexOf(value);
                PlayerPrefsHelper.SetString(LANGUAGE_KEY, value);
                return;
            }
            s_entries.Clear();
            if (value == "")
                PlayerPrefsHelper.DeleteKey(LANGUAGE_KEY);
        }
    }

    /// <summary>Puts a table file in the place of all texts. A file without a language changes nothing.</summary>
    public static bool Load(TextAsset asset)
    {
        var reader = new TextTableReader(asset.bytes);
        if (reader.ReadRecord() is not { Count: >= 2 } header)
            return false;

        if (s_currentLanguage == "")
            s_loaded = false;
        s_entries.Clear();
        s_languages = header[1..];
        if (!s_loaded)
        {
            s_currentLanguage = PlayerPrefsHelper.GetString(LANGUAGE_KEY, s_languages[0]);
            s_loaded = true;
        }
        s_currentColumn = s_languages.IndexOf(s_currentLanguage);
        while (reader.ReadRecord() is { Count: > 0 } record)
            AddEntry(record);
        return true;
    }

    /// <summary>The text of a key in the current language, else in the first one; null when the key is missing.</summary>
    public static string? GetText(string key)
    {
        LoadOnFirstUse();
        if (s_languages.Count == 0)
        {
            Log.Error("No localization data present");
            return null;
        }
        if (s_currentColumn < 0)
            FindColumn();
        if (!s_entries.TryGetValue(key, out var texts))
            return null;
        return texts[s_currentColumn] == "" ? texts[0] : texts[s_currentColumn];
    }

    public static bool HasText(string key)
    {
        LoadOnFirstUse();
        return s_entries.ContainsKey(key);
    }

    /// <summary>Forgets everything, as at the start of the program.</summary>
    public static void Reset()
    {
        s_entries.Clear();
        s_languages = [];
        s_currentLanguage = "";
        s_currentColumn = -1;
        s_loaded = false;
    }

    private static void AddEntry(List<string> record)
    {
        var key = record[0];
        if (key == "" || record.Count < 2)
            return;
        if (s_entries.ContainsKey(key))
            Log.Warning($"Localization key '{key}' is already present");
        var texts = new string[s_languages.Count];
        for (var i = 0; i < texts.Length; i++)
            texts[i] = i + 1 < record.Count ? record[i + 1] : "";
        s_entries[key] = texts;
    }

    private static void FindColumn()
    {
        s_currentColumn = s_languages.IndexOf(s_currentLanguage);
        if (s_currentColumn >= 0)
            return;
        Log.Warning("Language not found: " + s_currentLanguage);
        s_currentColumn = 0;
        s_currentLanguage = s_languages[0];
    }

    private static void LoadOnFirstUse()
    {
        if (s_loaded)
            return;
        if (AssetManager.instance.LoadAsset<TextAsset>(DEFAULT_TABLE) is { } defaults && Load(defaults))
            return;
        // Without a default table a file named after the language at least says which language is wanted.
        var wanted = PlayerPrefsHelper.GetString(LANGUAGE_KEY, "English");
        if (BuiltInTexts.Load(wanted) == null)
            return;
        s_languages = [wanted];
        s_currentLanguage = wanted;
        PlayerPrefsHelper.SetString(LANGUAGE_KEY, wanted);
    }
}
