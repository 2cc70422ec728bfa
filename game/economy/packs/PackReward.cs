using Halvix;
using Moonforge.Engine.Assets;

namespace Moonforge.Economy;

/// <summary>Another reward, a fixed number of times.</summary>
public class PackReward : BaseReward, ILimitedReward
{
    public IReward? reward;

    public int count = 1;

    public override void Apply(int applicationCount, bool displayMessage, SceneObject? dooberOriginTransform, int modifierIndex)
    {
        if (!IsSet(reward != null, nameof(reward)) || !IsSet(count >= 1, nameof(count)))
            return;
        reward!.Apply(applicationCount * count, displayMessage: false, dooberOriginTransform, modifierIndex);
        base.Apply(applicationCount, displayMessage, dooberOriginTransform, modifierIndex);
    }

    public override Sprite? GetIcon() => reward?.GetIcon();

    public override string LocalizeAmount(int applicationCount) => StringUtil.FormatInt(applicationCount * count);

    public override string LocalizeName() => reward?.Localize(1) ?? "";

    public override Dictionary<string, string> GetLocalizationReplacements(int applicationCount) => new()
    {
        ["reward"] = LocalizeName(),
        ["count"] = LocalizeAmount(applicationCount),
    };

    public override string Summarize() => $"+{count} {reward?.Summarize()}";

    public int GetLimit() => (reward as ILimitedReward)?.GetLimit() ?? int.MaxValue;

    public int GetCurrentCount() => (reward as ILimitedReward)?.GetCurrentCount() ?? 0;

    public bool IsWithinLimit(int applicationCount) => (reward as ILimitedReward)?.IsWithinLimit(applicationCount * count) ?? true;

    protected override void DisplayMessage() => RewardMessages.Announce([this]);
}
