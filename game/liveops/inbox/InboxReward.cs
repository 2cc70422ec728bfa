using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Assets;

namespace Moonforge.LiveOps;

/// <summary>Sends a reward by mail in place of giving it at once.</summary>
public class InboxReward : BaseReward, ILimitedReward
{
    public IReward? reward;

    [TextKey]
    public string? customNameKey;

    [TextKey]
    public string? customDescriptionKey;

    public InboxType inboxType = InboxType.Default;

    /// <summary>See <see cref="InboxTag"/>.</summary>
    public List<string>? tags;

    /// <summary>Comes in a message of its own.</summary>
    public IReward? extraReward;

    [TextKey]
    public string? extraCustomDescriptionKey;

    public override void Apply(int applicationCount, bool displayMessage, SceneObject? dooberOriginTransform, int modifierIndex)
    {
        if (!IsSet(reward != null, nameof(reward)))
            return;
        for (var i = 0; i < applicationCount; i++)
        {
            Send(reward!, customDescriptionKey);
            if (extraReward != null)
                Send(extraReward, extraCustomDescriptionKey);
        }
    }

    public string LocalizeCustomName() => Localize(customNameKey);

    public string LocalizeCustomDescription() => Localize(customDescriptionKey);

    public string LocalizeExtraCustomDescription() => Localize(extraCustomDescriptionKey);

    public string LocalizeFullCustomDescription() => extraReward == null
        ? LocalizeCustomDescription()
        : $"{LocalizeCustomDescription()} + {LocalizeExtraCustomDescription()}";

    public override Sprite? GetIcon() => reward?.GetIcon() ?? base.GetIcon();

    public override RewardRarity GetRarity() => reward?.GetRarity() ?? base.GetRarity();

    public override string LocalizeAmount(int applicationCount) => reward?.LocalizeAmount(applicationCount) ?? base.LocalizeAmount(applicationCount);

    public override string LocalizeName() => reward?.LocalizeName() ?? base.LocalizeName();

    public override string LocalizeType() => reward?.LocalizeType() ?? base.LocalizeType();

    public override string LocalizeInfo() => reward?.LocalizeInfo() ?? base.LocalizeInfo();

    public override string LocalizeRarity() => reward?.LocalizeRarity() ?? base.LocalizeRarity();

    public override string GetLocalizationKey() => reward?.GetLocalizationKey() ?? base.GetLocalizationKey();

    public override Dictionary<string, string>? GetLocalizationReplacements(int applicationCount) =>
        reward == null ? base.GetLocalizationReplacements(applicationCount) : reward.GetLocalizationReplacements(applicationCount);

    public override string Summarize() => reward?.Summarize() ?? base.Summarize();

    public override void SetIsInAppPurchase(bool value)
    {
        base.SetIsInAppPurchase(value);
        reward?.SetIsInAppPurchase(value);
    }

    public int GetLimit() => (reward as ILimitedReward)?.GetLimit() ?? int.MaxValue;

    public int GetCurrentCount() => (reward as ILimitedReward)?.GetCurrentCount() ?? 0;

    public bool IsWithinLimit(int applicationCount) => (reward as ILimitedReward)?.IsWithinLimit(applicationCount) ?? true;

    protected virtual List<string>? GetTags() => tags;

    private static string Localize(string? key) => string.IsNullOrEmpty(key) ? "" : LocalizationManager.instance.GetText(key);

    /// <summary>The end of a key where a message can read it, so that it follows the language; else the text.</summary>
    private static string Write(string? key, string prefix) =>
        key?.StartsWith(prefix, StringComparison.Ordinal) == true ? key[prefix.Length..] : Localize(key);

    private void Send(IReward content, string? descriptionKey) => InboxManager.instance.AddInboxItem(
        new InboxItemModel
        {
            reward = content,
            prefab = prefab,
            customName = Write(customNameKey, InboxItemModel.NAME_PREFIX),
            customDescription = Write(descriptionKey, InboxItemModel.DESCRIPTION_PREFIX),
            tags = GetTags()?.ToList(),
            awardTimestamp = TimeManager.instance.GetServerTime(),
        },
        inboxType);
}
