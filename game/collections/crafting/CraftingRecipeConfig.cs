using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Assets;
using Moonforge.Rules;

namespace Moonforge.Collections;

/// <summary>What goes in and what comes out. A recipe can have tiers: each craft is one more, with a price and rewards of its own.</summary>
public partial class CraftingRecipeConfig : ICellData
{
    private const string NEEDS_TIERS = "Need to set maxTiers for recipe that uses ";

    [SpriteKey("CraftingRecipeIcon_")]
    public string? name;

    public CraftRecipeType recipeType;

    public List<IPrerequisite>? prereqs;

    public List<ICost>? costs;

    public List<IReward>? rewards;

    /// <summary>Stands for the name in the key of the recipe's text.</summary>
    [TextKey("CraftingRecipeName_")]
    public string? localizationKey;

    /// <summary>Placeholders of that text, with the text keys that fill them.</summary>
    public Dictionary<string, string>? replacementLocKeys;

    /// <summary>How often it can be crafted.</summary>
    public int maxTiers = int.MaxValue;

    public bool useTierCosts;

    /// <summary>From the tier that is named on, until another is.</summary>
    public OrderedDictionary<int, List<ICost>>? tierCosts;

    public bool useTierRewards;

    public OrderedDictionary<int, List<IReward>>? tierRewards;

    private Dictionary<string, string>? m_replacements;

    public string? GetId() => name;

    public bool CheckPrerequisites() => PrerequisiteHelper.CheckPrerequisites(prereqs);

    public string? GetLocalizationKey() => string.IsNullOrEmpty(localizationKey) ? name : localizationKey;

    public Dictionary<string, string> GetLocalizationReplacementKeys() => m_replacements ??=
        (replacementLocKeys ?? []).ToDictionary(entry => entry.Key, entry => LocalizationManager.instance.GetText(entry.Value));

    public string LocalizeName() =>
        LocalizationManager.instance.GetPrefixedText("CraftingRecipeName_", GetLocalizationKey(), GetLocalizationReplacementKeys());

    public Sprite? GetIcon() => SpriteManager.instance.LoadPrefixedSpriteForCurrentGameMode("CraftingRecipeIcon_", name);

    public bool HasLimit() => maxTiers is >= 1 and < int.MaxValue;

    /// <summary>How often it can still be crafted.</summary>
    public int GetTiersLeft() => HasLimit() ? Math.Max(0, maxTiers - tier) : int.MaxValue;

    /// <summary>How often it was crafted.</summary>
    private int tier => CraftingManager.instance.GetCraftingRecipeCounter(name);

    private static T? GetForTier<T>(OrderedDictionary<int, T>? table, int tier)
        where T : class =>
        table?.TakeWhile(entry => entry.Key <= tier).LastOrDefault(entry => entry.Value != null).Value;
}
