using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Halvix;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Assets;
using Moonforge.Rules;

namespace Moonforge.Economy;

/// <summary>A fixed amount of a resource.</summary>
public class ResourceReward : BaseReward, ICombinableReward, IGachaBoxReward, IResourceReward, ICraftItem
{
    [NameOf<ResourceConfig>]
    public string? resourceName;

    public double amount = ValidatableUtil.UNDEFINED_DOUBLE;

    /// <summary>Whose balance receives it, and whose texts and icons show it.</summary>
    public GameMode gameMode;

    public override void Apply(int applicationCount, bool displayMessage, SceneObject? dooberOriginTransform, int modifierIndex)
    {
        if (!IsSet(!string.IsNullOrEmpty(resourceName), nameof(resourceName))
            || !IsSet(amount != ValidatableUtil.UNDEFINED_DOUBLE, nameof(amount)))
        {
            return;
        }
        ResourceManager.instance.ModifyResourceAmount(resourceName, amount * applicationCount, isInAppPurchase, gameMode);
        base.Apply(applicationCount, displayMessage, dooberOriginTransform, modifierIndex);
    }

    /// <summary>Larger amounts come first.</summary>
    public override int CompareTo(object? obj) => obj is ResourceReward other ? other.amount.CompareTo(amount) : 0;

    public override Sprite? GetIcon() => SpriteManager.instance.GetResourceIcon(resourceName ?? "", gameMode);

    public override string LocalizeAmount(int applicationCount) => "+" + StringUtil.Abbreviate(amount * applicationCount);

    public override string LocalizeName() => LocalizationManager.instance.GetResourceName(resourceName ?? "", gameMode, amount);

    public override string LocalizeType() => LocalizationManager.instance.GetPrefixedText("RewardType_", GetType().Name);

    public override string LocalizeInfo() =>
        LocalizationManager.instance.GetPrefixedText("RewardInfo_", $"{GetType().Name}_{resourceName}");

    public override string GetLocalizationKey() =>
        string.IsNullOrEmpty(localizationKey) && ResourceManager.instance.HasResourceTag(resourceName, ResourceTag.ICONIZED_NAME)
            ? base.GetLocalizationKey() + "_Iconized"
            : base.GetLocalizationKey();

    public override Dictionary<string, string> GetLocalizationReplacements(int applicationCount) => new()
    {
        ["resource"] = LocalizationManager.instance.GetResourceName(resourceName ?? "", amount: amount * applicationCount),
        ["amount"] = LocalizeAmount(applicationCount),
        ["resourceIcon"] = LocalizationManager.instance.GetResourceIcon(resourceName ?? ""),
    };

    public override string Summarize()
    {
        var name = LocalizationManager.instance.GetResourceName(resourceName ?? "").Replace("WorkerToken", "");
        return FormattableString.Invariant($"+{amount} {name}");
    }

    public string GetCombinableKey() => $"{GetType().Name}_{gameMode} {resourceName}";

    public bool TryCombine(IReward reward, [NotNullWhen(true)] out IReward? combinedReward)
    {
        combinedReward = reward is ResourceReward other && other.gameMode == gameMode && other.resourceName == resourceName
            ? new ResourceReward { resourceName = resourceName, amount = amount + other.amount, gameMode = gameMode }
            : null;
        return combinedReward != null;
    }

    public string GetIdentifier() => $"{GetType().Name}_{resourceName}_{amount.ToString(CultureInfo.InvariantCulture)}";

    public string? GetResourceName() => resourceName;

    public double MinAmount() => amount;

    public double MaxAmount() => amount;
}
