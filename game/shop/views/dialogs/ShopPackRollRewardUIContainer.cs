using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Hud;

namespace Moonforge.Shop;

/// <summary>The best of what is sure to be in a chest.</summary>
public sealed class ShopPackRollRewardUIContainer : BaseBehaviour
{
    public IconAndLabelBehaviour? iconAndLabel;

    public void Populate(PackRollRewardConfig? roll)
    {
        SetActive(roll is { rolls: > 0, reward: not null });
        if (!Object.ActiveSelf)
            return;
        var (icon, text) = (roll!.reward!.GetIcon(), roll.reward.Localize(roll.rolls));
        if (!string.IsNullOrEmpty(roll.localizationKey))
        {
            icon = SpriteManager.instance.LoadPrefixedSprite("PackRollReward_", roll.localizationKey);
            text = LocalizationManager.instance.GetPrefixedText(
                "PackRollReward_", roll.localizationKey, new Dictionary<string, string> { ["reward"] = text });
        }
        iconAndLabel?.Populate(icon, text);
    }
}
