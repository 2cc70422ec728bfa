/*
 * Carries the fields that shop items share and turns them into what other code asks for:
 * conditions, economy event details and localized texts. Subclasses supply the cost, the rewards
 * and the event type. The Localize methods build a text key from a prefix and the item's name or
 * its override, then fill the placeholders with further lookups.
 */
using Halvix;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Values;
using Moonforge.Rules;
using Moonforge.Views;

namespace Moonforge.Shop;

/// <summary>What all shop items have in common.</summary>
public abstract class BaseShopItemConfig : IShopItemConfig
{
    public const string NO_SUMMARY = "Empty";

    private static readonly Type[] s_lastingConditions = [typeof(DisabledPrerequisite), typeof(GameModePrerequisite)];

    public string? name;
    public string? category;
    public List<IPrerequisite>? prereqs;

    public string? economyEventTypeOverride;
    public string? economyEventContextOverride;

    /// <summary>"Empty" is no summary at all.</summary>
    public string? economyEventSummaryOverride;

    public GameMode gameMode;

    /// <summary>Such an item goes when one of its rewards can't be had once more.</summary>
    public bool alwaysVisible;

    public Rect iconRect;
    public List<IconizedListItemConfig>? confirmInfos;
    public List<IconizedListItemConfig>? cellInfos;
    public ShopItemSaleConfig? sale;

    /// <summary>Stands for the name in the keys of the item's texts.</summary>
    public string? localizationKeyOverride;

    /// <summary>Placeholders of the item's texts, with the text keys that fill them.</summary>
    public Dictionary<string, string>? localizationReplacements;

    public abstract ICost? GetCost();

    public abstract List<IReward>? GetRewards();

    public virtual List<IPrerequisite>? GetPrerequisites() => prereqs;

    public abstract string GetEconomyEventType();

    public virtual string? GetEconomyEventContext() =>
        string.IsNullOrEmpty(economyEventContextOverride) ? category : economyEventContextOverride;

    /// <summary>
    /// The exact text "Empty" gives null, an unset or empty override gives the item's name, and
    /// anything else is used as it stands.
    /// </summary>
    public virtual string? GetEconomyEventSummary() => economyEventSummaryOverride == NO_SUMMARY ? null
        : string.IsNullOrEmpty(economyEventSummaryOverride) ? name
        : economyEventSummaryOverride;

    /// <summary>
    /// Each value is itself a text key and is looked up anew on each call, so the result follows
    /// the texts of the moment. Entries with an empty key are left out.
    /// </summary>
    public virtual Dictionary<string, string>? GetLocalizationReplacementStrings() => localizationReplacements?
        .Where(entry => entry.Key.Length > 0)
        .ToDictionary(entry => entry.Key, entry => LocalizationManager.instance.GetText(entry.Value));

    /// <summary>
    /// An item named "GemPack" gets "ShopItemName_GemPack"; with the override "Gems" it gets
    /// "ShopItemName_Gems", so several items can share one text.
    /// </summary>
    public virtual string GetLocalizationKey(string prefix) =>
        prefix + (string.IsNullOrEmpty(localizationKeyOverride) ? name : localizationKeyOverride);

    public virtual string LocalizeName() => Localize("ShopItemName_");

    public virtual string LocalizeTitle() => Localize("ShopItemTitle_");

    public virtual string LocalizeDescription() => Localize("ShopItemDescription_");

    /// <summary>
    /// Null when there is no sale or it has no key. Only the placeholder "amount" is filled here,
    /// not the item's own replacements.
    /// </summary>
    public virtual string? GetSaleLocalizedText() => string.IsNullOrEmpty(sale?.localizationKey)
        ? null
        : LocalizationManager.instance.GetText(
            sale.localizationKey, new Dictionary<string, string> { ["amount"] = StringUtil.FormatFloat(sale.amount) });

    public string? GetName() => name;

    public string? GetCategory() => category;

    public string? GetId() => name;

    public string LocalizeInfo() => Localize("ShopItemInfo_");

    public bool HasInfo() => LocalizationManager.instance.HasText("ShopItemInfo_" + name);

    /// <summary>Whether the item can ever be on offer in this build and mode.</summary>
    public bool CanBeActive() => PrerequisiteHelper.CheckPrerequisites(GetPrerequisites(), s_lastingConditions);

    /// <summary>
    /// The copy goes through JSON with the runtime type, so that a subclass comes back as itself
    /// and not as this abstract class.
    /// </summary>
    public BaseShopItemConfig? Clone() =>
        (BaseShopItemConfig?)JsonUtil.DeserializeObject(GetType(), JsonUtil.SerializeObject(this));

    private string Localize(string prefix) =>
        LocalizationManager.instance.GetText(GetLocalizationKey(prefix), GetLocalizationReplacementStrings());
}
