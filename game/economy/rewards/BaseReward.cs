using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Templates;

namespace Moonforge.Economy;

/// <summary>
/// Base of every reward. A kind has public fields for its settings and overrides what it needs; nothing else has to
/// know of it.
/// </summary>
public abstract class BaseReward : BaseModel, IReward
{
    public const string APPLY_FIELD_WARNING = "Cannot apply {0}; \"{1}\" field is not set.";

    /// <summary>Key of the description; the class name when it is empty.</summary>
    [TextKey("RewardDescription_")]
    public string? localizationKey;

    /// <summary>Text that a narrator says after a grant.</summary>
    [TextKey]
    public string? messageKey;

    /// <summary>Paid with real money.</summary>
    public bool isInAppPurchase;

    /// <summary>Sprite key behind "RewardIcon_".</summary>
    [SpriteKey("RewardIcon_")]
    public string? icon;

    [TemplateName]
    public string? prefab;

    public virtual void Apply(int applicationCount, bool displayMessage, SceneObject? dooberOriginTransform, int modifierIndex)
    {
        if (displayMessage)
            DisplayMessage();
    }

    public virtual Sprite? GetIcon() =>
        string.IsNullOrEmpty(icon) ? null : SpriteManager.instance.LoadPrefixedSprite("RewardIcon_", icon);

    public virtual SceneObject? GetPrefab() => string.IsNullOrEmpty(prefab) ? null : PrefabManager.instance.GetPrefab(prefab);

    public virtual RewardRarity GetRarity() => RewardRarity.None;

    public virtual bool IsNew() => false;

    public virtual string LocalizeAmount(int applicationCount) => "";

    public virtual string LocalizeName() => "";

    public virtual string LocalizeType() => "";

    public virtual string LocalizeInfo() => "";

    /// <summary>The rarity's name in its colour.</summary>
    public virtual string LocalizeRarity()
    {
        var rarity = GetRarity();
        if (rarity == RewardRarity.None)
            return "";
        var text = LocalizationManager.instance.GetPrefixedText("RewardRarity_", rarity.ToString());
        return $"<color=#{RewardHelper.GetRarityColor(rarity).ToHtml()}>{text}</color>";
    }

    public virtual string GetLocalizationKey() => string.IsNullOrEmpty(localizationKey) ? GetType().Name : localizationKey;

    public virtual Dictionary<string, string>? GetLocalizationReplacements(int applicationCount) => null;

    public virtual string Summarize() => GetType().Name;

    public virtual void SetIsInAppPurchase(bool value) => isInAppPurchase = value;

    public virtual int CompareTo(object? obj) => 0;

    /// <summary>Rewards are never found by an identifier.</summary>
    public string? GetId() => null;

    public string Localize(int applicationCount) => LocalizationManager.instance.GetPrefixedText(
        "RewardDescription_", GetLocalizationKey(), GetLocalizationReplacements(applicationCount));

    public bool IsIndeterminatedReward() => this is BaseIndeterminateReward;

    protected virtual void DisplayMessage()
    {
        if (!string.IsNullOrEmpty(messageKey))
            RewardMessages.Say(LocalizationManager.instance.GetText(messageKey));
    }

    /// <summary>Whether a setting that the kind needs was given; logs the standard warning when not.</summary>
    protected bool IsSet(bool given, string field)
    {
        if (!given)
            Log.Warning(string.Format(APPLY_FIELD_WARNING, GetType().Name, field));
        return given;
    }
}
