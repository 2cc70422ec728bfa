using System.Diagnostics.CodeAnalysis;
using Moonforge.Content;
using Moonforge.Economy;
using Moonforge.Engine.Assets;
using Moonforge.Rules;

namespace Moonforge.Production;

/// <summary>Lets the town work for hours in a moment, or gives what it would have made.</summary>
public class TimeWarpReward : BaseIndeterminateReward, ICombinableReward
{
    /// <summary>In seconds.</summary>
    public int period = ValidatableUtil.UNDEFINED_INT;

    /// <summary>Whether the board moves on too.</summary>
    public bool advanceTime = true;

    public override void Apply(int applicationCount, bool displayMessage, SceneObject? dooberOriginTransform, int modifierIndex)
    {
        if (!IsSet(applicationCount >= 1 && period >= 1, nameof(period)))
            return;
        var seconds = (int)Math.Min((long)applicationCount * period, int.MaxValue);
        m_rewards = advanceTime
            ? IdleManager.instance.ProcessTimeWarp(seconds, displayDialog: false)
            : IdleManager.instance.GetTimeWarpRewards(seconds);
        if (!advanceTime)
            RewardHelper.ApplyRewards(m_rewards);
        base.Apply(applicationCount, displayMessage, dooberOriginTransform, modifierIndex);
    }

    /// <summary>What one application would yield now.</summary>
    public Dictionary<string, double> GetPotentialResources() => IdleManager.instance.CalculateTimeWarpResourcesGained(period);

    public override Sprite? GetIcon() => SpriteManager.instance.LoadSprite(SpriteManager.instance.GetSpriteName("TimeWarp_icon"));

    public override string LocalizeName() => LocalizationManager.instance.GetText("TimeWarp");

    public override string LocalizeAmount(int applicationCount) => LocalizationManager.instance.FormatTime(applicationCount * period);

    public override Dictionary<string, string> GetLocalizationReplacements(int applicationCount) =>
        new() { ["duration"] = LocalizeAmount(applicationCount) };

    /// <summary>Longer ones come first.</summary>
    public override int CompareTo(object? obj) => obj is TimeWarpReward other ? other.period.CompareTo(period) : 0;

    public string GetCombinableKey() => GetType().Name;

    public bool TryCombine(IReward reward, [NotNullWhen(true)] out IReward? combinedReward)
    {
        combinedReward = reward is TimeWarpReward other ? new TimeWarpReward { period = period + other.period } : null;
        return combinedReward != null;
    }
}
