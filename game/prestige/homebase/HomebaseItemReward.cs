using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Assets;

namespace Moonforge.Prestige;

/// <summary>A thing for the yard. Putting it there is up to the player.</summary>
public class HomebaseItemReward : BaseReward
{
    [NameOf<HomebaseItemConfig>]
    public string? itemId;

    public override void Apply(int applicationCount, bool displayMessage, SceneObject? dooberOriginTransform, int modifierIndex)
    {
        if (string.IsNullOrEmpty(itemId) || HomebaseManager.instance.IsItemOwned(itemId))
        {
            Log.Warning($"Cannot apply item reward because {(string.IsNullOrEmpty(itemId) ? "ID is null" : $"item {itemId} is already owned")}");
            return;
        }
        base.Apply(applicationCount, displayMessage, dooberOriginTransform, modifierIndex);
        HomebaseManager.instance.AddItemModel(itemId);
    }

    public override Sprite? GetIcon() => SpriteManager.instance.LoadPrefixedSprite("HomebaseItemIcon_", itemId);

    public override bool IsNew() => HomebaseManager.instance.IsItemOwned(itemId);

    public override string LocalizeName() => LocalizationManager.instance.GetPrefixedText(HomebaseTags.HOMEBASE_PREFIX, itemId);
}
