using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Assets;

namespace Moonforge.Collections;

/// <summary>A second gift a day, for some courses of the calendar.</summary>
public class ExpeditionBoostReward : BaseReward
{
    [TextKey("SubscriptionName_")]
    [SpriteKey("SubscriptionIcon_")]
    public string? name;

    /// <summary>In courses.</summary>
    public int duration;

    /// <summary>More of them at once don't last longer.</summary>
    public override void Apply(int applicationCount, bool displayMessage, SceneObject? dooberOriginTransform, int modifierIndex) =>
        ExpeditionManager.instance.ActivatePremium(duration);

    public override Sprite? GetIcon() => SpriteManager.instance.LoadPrefixedSprite("SubscriptionIcon_", name);

    public override string LocalizeName() => LocalizationManager.instance.GetPrefixedText("SubscriptionName_", name);

    public override Dictionary<string, string> GetLocalizationReplacements(int applicationCount) => new() { ["subscription"] = LocalizeName() };

    public override string Summarize() => name ?? "";
}
