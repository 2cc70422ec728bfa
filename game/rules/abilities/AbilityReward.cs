using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Assets;

namespace Moonforge.Rules;

/// <summary>Switches a timed boost on.</summary>
public class AbilityReward : BaseReward, ILimitedReward
{
    [NameOf<AbilityConfig>]
    [TextKey("ItemName_")]
    public string? abilityName;

    /// <summary>Seconds for each application.</summary>
    public int duration;

    /// <summary>Lists show the trait with the boost applied instead of the boost alone.</summary>
    public bool showTotalAbilityEffectAmount;

    private static AbilityManager abilities => AbilityManager.instance;

    public override void Apply(int applicationCount, bool displayMessage, SceneObject? dooberOriginTransform, int modifierIndex)
    {
        if (!IsSet(!string.IsNullOrEmpty(abilityName), nameof(abilityName))
            || !IsSet(duration >= 1 || abilities.IsPermanentAbility(abilityName!), nameof(duration)))
        {
            return;
        }
        if (abilities.ActivateAbility(abilityName, duration, applicationCount) && displayMessage)
            DisplayMessage();
    }

    public override Sprite? GetIcon() => SpriteManager.instance.LoadPrefixedSprite("AbilityIcon_", GetLocalizationKey());

    public override string LocalizeName() => LocalizationManager.instance.GetItemName(abilityName ?? "");

    public override string LocalizeAmount(int applicationCount) => LocalizationManager.instance.FormatTime((int)GetTotalDuration(applicationCount));

    public override Dictionary<string, string> GetLocalizationReplacements(int applicationCount) => new()
    {
        ["abilityName"] = LocalizeName(),
        ["duration"] = LocalizeAmount(applicationCount),
    };

    public override string Summarize() => $"+{duration} {abilityName}";

    public int GetLimit() => string.IsNullOrEmpty(abilityName) || abilities.IsPermanentAbility(abilityName)
        ? int.MaxValue
        : abilities.GetMaxDuration(abilityName);

    public int GetCurrentCount() => 0;

    /// <summary>Nobody should pay for a boost that would be refused, or cut short by the cap.</summary>
    public bool IsWithinLimit(int applicationCount)
    {
        if (!string.IsNullOrEmpty(abilityName) && abilities.GetCooldownRemaining(abilityName) >= 1)
            return false;
        var limit = GetLimit();
        return limit == int.MaxValue || limit >= abilities.GetDurationUsed(abilityName!) + GetTotalDuration(applicationCount);
    }

    /// <summary>The seconds of several applications, which add up for some boosts only.</summary>
    private long GetTotalDuration(int applicationCount) =>
        abilities.GetAbilityStackType(abilityName ?? "") == AbilityStackType.Duration ? (long)applicationCount * duration : duration;
}
