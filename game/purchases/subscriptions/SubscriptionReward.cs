/*
 * Starts the named subscription through SubscriptionManager when the reward is applied, and
 * derives its icon and texts from the same name.
 */
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Assets;

namespace Moonforge.Purchases;

/// <summary>Begins a term of a subscription.</summary>
public class SubscriptionReward : BaseReward
{
    [NameOf<SubscriptionConfig>]
    public string? name;

    /// <summary>
    /// A count other than 1 is only logged: with 3, the subscription is still started once, not
    /// three times. Without a name nothing is started.
    /// </summary>
    public override void Apply(int applicationCount, bool displayMessage, SceneObject? dooberOriginTransform, int modifierIndex)
    {
        if (applicationCount != 1)
            Log.Warning($"{GetType().Name} does not support applicationCount parameter.");
        if (IsSet(!string.IsNullOrEmpty(name), nameof(name)))
            SubscriptionManager.instance.StartSubscription(name);
    }

    public override Sprite? GetIcon() => SpriteManager.instance.LoadPrefixedSprite("SubscriptionIcon_", name);

    public override string LocalizeName() => LocalizationManager.instance.GetPrefixedText("SubscriptionName_", name);

    /// <summary>
    /// Fills the "subscription" placeholder of a text with the localized name.
    /// </summary>
    public override Dictionary<string, string> GetLocalizationReplacements(int applicationCount) => new() { ["subscription"] = LocalizeName() };

    public override string Summarize() => name ?? "";
}
