/*
 * Looks up texts in LanguageTable and finishes them: replacements go in first, then references to
 * other texts are resolved, which can lead back into the same lookup. Initialize picks the
 * language, loads the table and then caches separators and time units, which need a working
 * GetText. LoadCSV later swaps the table and repeats the caching before it tells the listeners.
 * The table and the cached separators are static and so shared by the whole program; OnDestroyed
 * puts only the formats back to their defaults.
 */
using System.Collections.ObjectModel;
using System.Globalization;
using System.Text.RegularExpressions;
using Halvix;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Session;

namespace Moonforge.Content;

/// <summary>Gives every text that the player sees, by key, in the chosen language, with its placeholders filled.</summary>
public sealed partial class LocalizationManager : BaseManager<LocalizationManager>
{
    private const string RESOURCE_NAME = "ResourceName_";
    private const string ONE = "_One";
    private const string RESOURCE_ICON = "ResourceIcon_";
    private const string RESOURCE_DESCRIPTION = "ResourceDescription_";

    /// <summary>The built-in table. The scene sets it.</summary>
    public TextAsset? m_localizationCSV;

    /// <summary>
    /// Keys whose references are being resolved right now, the innermost on top. It stops texts
    /// that refer to each other from going round forever.
    /// </summary>
    private readonly Stack<string> m_resolving = [];

    /// <summary>A downloaded table took the place of the texts.</summary>
    public static event Action? OnLocalizationUpdated;

    public bool initialized { get; private set; }

    public IEnumerator<Wait> Initialize()
    {
        if (IsAlreadyInitialized(initialized))
            yield break;
        // LanguageTable.Load looks for the column of the current language, so the language is
        // chosen before the table is loaded.
        LanguageTable.currentLanguage = ChooseLanguage();
        m_localizationCSV ??= BuiltInTexts.Load("Localization");
        if (m_localizationCSV != null)
            LanguageTable.Load(m_localizationCSV);
        else
            Log.Error("Localization CSV is not set.", this);
        // Has to be set before CacheFormats, which asks GetText for the names of the time units
        // and would otherwise get only empty strings.
        initialized = true;
        CacheFormats();
        yield return Wait.NextFrame;
    }

    public void LoadCSV(TextAsset asset)
    {
        LanguageTable.Load(asset);
        CacheFormats();
        OnLocalizationUpdated.Raise();
    }

    public string GetText(string? key, IReadOnlyDictionary<string, string>? replacements = null, bool suppressDebugLog = false)
    {
        if (!initialized)
        {
            Log.Warning($"{nameof(LocalizationManager)} is not initialized yet.", this);
            return "";
        }
        if (string.IsNullOrEmpty(key))
        {
            Log.Warning("Cannot get text; key is null or empty.", this);
            return "";
        }
        // A missing key stays visible on the screen: "Foo" comes back as "<Foo>".
        return LanguageTable.GetText(key) is { } text ? ReplaceTokens(text, replacements) : $"<{key}>";
    }

    public string GetPrefixedText(
        string prefix, string? key, IReadOnlyDictionary<string, string>? replacements = null, bool suppressDebugLog = false) =>
        GetText(prefix + key, replacements, suppressDebugLog);

    public bool HasText(string key)
    {
        if (initialized)
            return LanguageTable.HasText(key);
        Log.Warning($"{nameof(LocalizationManager)} is not initialized yet.", this);
        return false;
    }

    public bool HasPrefixedText(string prefix, string key) => HasText(prefix + key);

    /// <param name="amount">A single one has a name of its own, as in "1 Vault Key".</param>
    public string GetResourceName(string resourceName, GameMode gameMode = GameMode.None, double amount = 0)
    {
        var key = RESOURCE_NAME + NameForMode(resourceName, gameMode);
        // For "Gem" and an amount of 1, "ResourceName_Gem_One" is taken if the table has it, else
        // "ResourceName_Gem". The default amount of 0 takes the plain name.
        return GetText(amount == 1 && HasText(key + ONE) ? key + ONE : key);
    }

    /// <summary>The resource's icon as a piece of text.</summary>
    public string GetResourceIcon(string resourceName, GameMode gameMode = GameMode.None) =>
        GetText(RESOURCE_ICON + NameForMode(resourceName, gameMode));

    public string GetResourceDescription(string resourceName, GameMode gameMode = GameMode.None)
    {
        var key = RESOURCE_DESCRIPTION + NameForMode(resourceName, gameMode);
        // A resource may go without a description; GetText alone would show the key in brackets.
        return HasText(key) ? GetText(key) : "";
    }

    public string GetItemName(string itemName) => GetPrefixedText("ItemName_", itemName);

    public string GetQuestItemName(string questItemName) => GetPrefixedText("QuestItemName_", questItemName);

    protected override void OnDestroyed() =>
        (StringUtil.separators, StringUtil.thousands, TimeUtil.units) = (NumberFormatInfo.InvariantInfo, [], TimeUtil.defaultUnits);

    /// <summary>The remembered language, else the device's when the game speaks it, else English.</summary>
    private static string ChooseLanguage()
    {
        var stored = PlayerPrefsHelper.GetString(LanguageTable.LANGUAGE_KEY);
        if (stored != "")
            return stored;
        var device = CultureInfo.InstalledUICulture;
        // Climbs from a region to its language, because the table is searched by English language
        // names: "de-AT" becomes "de", whose name is "German". The invariant culture is its own
        // parent, so the second check keeps the loop from running on there.
        while (!device.IsNeutralCulture && device.Parent != CultureInfo.InvariantCulture)
            device = device.Parent;
        if (!LanguageTable.languages.Contains(device.EnglishName))
            return "English";
        PlayerPrefsHelper.SetString(LanguageTable.LANGUAGE_KEY, device.EnglishName, saveImmediately: true);
        return device.EnglishName;
    }

    /// <summary>Fills "{{name}}" from the replacements, then puts other texts in the place of "[[key]]".</summary>
    private string ReplaceTokens(string text, IReadOnlyDictionary<string, string>? replacements)
    {
        // Replacements come before references, so a value can itself bring in a "[[key]]". A
        // placeholder without a replacement stays as it is.
        foreach (var (name, value) in replacements ?? ReadOnlyDictionary<string, string>.Empty)
            text = text.Replace("{{" + name + "}}", value);
        return text.Contains("[[") ? ReferenceRegex().Replace(text, match => ResolveReference(match.Groups[1].Value)) : text;
    }

    /// <summary>Names and descriptions of resources may hold references of their own; other texts come as they stand.</summary>
    private string ResolveReference(string key)
    {
        // If A's text refers to B and B's to A, the inner A becomes empty text and the outer ones
        // are still completed.
        if (m_resolving.Contains(key))
        {
            Log.Warning($"Text references lead back to {key}.", this);
            return "";
        }
        m_resolving.Push(key);
        try
        {
            // The prefix is cut off because GetResourceName adds it again, after the name may have
            // been changed for an event. Replacements aren't handed on, so a "{{name}}" inside the
            // referenced text isn't filled.
            if (key.StartsWith(RESOURCE_NAME, StringComparison.Ordinal))
                return GetResourceName(key[RESOURCE_NAME.Length..]);
            if (key.StartsWith(RESOURCE_DESCRIPTION, StringComparison.Ordinal))
                return GetResourceDescription(key[RESOURCE_DESCRIPTION.Length..]);
            // A missing key leaves nothing here, not the key in brackets.
            return LanguageTable.GetText(key) ?? "";
        }
        finally
        {
            // Runs after an exception too; a key left on the stack would resolve to empty text
            // from then on.
            m_resolving.Pop();
        }
    }

    /// <summary>Resources of events have texts for each event.</summary>
    private static string NameForMode(string resourceName, GameMode gameMode) => gameMode == GameMode.Default
        ? resourceName
        : ResourceManager.instance.TryAppendEligibleEventTemplateName(resourceName, gameMode);

    /// <summary>
    /// The key runs up to the first closing bracket: "[[ItemName_Gem]]" gives "ItemName_Gem".
    /// </summary>
    [GeneratedRegex(@"\[\[([^]]*)\]\]")]
    private static partial Regex ReferenceRegex();
}
