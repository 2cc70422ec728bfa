using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Halvix;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Assets;

namespace Moonforge.Economy;

/// <summary>A whole amount of a resource between two bounds, drawn when it is granted.</summary>
public class ResourceRangeReward : BaseIndeterminateReward, ICombinableReward, IResourceReward
{
    [NameOf<ResourceConfig>]
    public string? resourceName;

    public double min;

    public double max;

    /// <summary>Text of the range, as long as the amount isn't known.</summary>
    [TextKey]
    public string? locAmountKey = "RewardMinAmount";

    public GameMode gameMode;

    /// <summary>What the last grant gave.</summary>
    public double resourceGranted { get; private set; }

    public override void Apply(int applicationCount, bool displayMessage, SceneObject? dooberOriginTransform, int modifierIndex)
    {
        m_rewards = [];
        resourceGranted = 0;
        if (!IsSet(!string.IsNullOrEmpty(resourceName), nameof(resourceName))
            || !IsSet(min > 0, nameof(min))
            || !IsSet(max > 0 && max > min, nameof(max)))
        {
            return;
        }
        resourceGranted = Draw(applicationCount);
        ResourceManager.instance.ModifyResourceAmount(resourceName, resourceGranted, isInAppPurchase, gameMode);
        m_rewards.Add(new ResourceReward { resourceName = resourceName, amount = resourceGranted });
        base.Apply(applicationCount, displayMessage, dooberOriginTransform, modifierIndex);
    }

    public override int CompareTo(object? obj)
    {
        if (obj is not (ResourceReward or ResourceRangeReward))
            return 0;
        var other = ((IResourceReward)obj).GetResourceName();
        return string.IsNullOrEmpty(other) ? -1 : string.Compare(resourceName, other, StringComparison.InvariantCulture);
    }

    public override Sprite? GetIcon() => SpriteManager.instance.GetResourceIcon(resourceName ?? "", gameMode);

    public override string LocalizeAmount(int applicationCount)
    {
        var text = string.IsNullOrEmpty(locAmountKey) ? "" : LocalizationManager.instance.GetText(locAmountKey, new Dictionary<string, string>
        {
            ["min"] = StringUtil.FormatDouble(Math.Floor(min) * applicationCount),
            ["max"] = StringUtil.FormatDouble(Math.Floor(max) * applicationCount),
        });
        return text == "" ? StringUtil.FormatDouble(min * applicationCount) + "+" : text;
    }

    public override string LocalizeName() => LocalizationManager.instance.GetResourceName(resourceName ?? "", gameMode);

    public override Dictionary<string, string> GetLocalizationReplacements(int applicationCount) => new()
    {
        ["resource"] = LocalizeName(),
        ["amountRange"] = LocalizeAmount(applicationCount),
    };

    public override string Summarize() => $"+{resourceGranted.ToString(CultureInfo.InvariantCulture)} {resourceName}";

    public string GetCombinableKey() => $"{GetType().Name}_{gameMode} {resourceName}";

    public bool TryCombine(IReward reward, [NotNullWhen(true)] out IReward? combinedReward)
    {
        combinedReward = reward is ResourceRangeReward other && other.gameMode == gameMode && other.resourceName == resourceName
            ? new ResourceRangeReward
            {
                resourceName = resourceName,
                min = min + other.min,
                max = max + other.max,
                gameMode = gameMode,
            }
            : null;
        return combinedReward != null;
    }

    public string? GetResourceName() => resourceName;

    public double MinAmount() => min;

    public double MaxAmount() => max;

    protected override void DisplayMessage() => RewardMessages.List(m_rewards);

    /// <summary>A whole number within the bounds, both included, however large they are.</summary>
    private double Draw(int applicationCount)
    {
        var lowest = Math.Round(min) * applicationCount;
        var highest = Math.Round(max) * applicationCount;
        return Math.Min(highest, lowest + Math.Floor(RandomSource.Next() * (highest - lowest + 1)));
    }
}
