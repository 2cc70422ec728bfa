using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Assets;

namespace Moonforge.Prestige;

/// <summary>A place in the yard, with a few things. The first of them stands there at once.</summary>
public class HomebaseSlotReward : BaseReward
{
    [NameOf<HomebaseSlotConfig>]
    public string? slotId;

    [NameOf<HomebaseItemConfig>]
    public List<string> freeItems = [];

    public override void Apply(int applicationCount, bool displayMessage, SceneObject? dooberOriginTransform, int modifierIndex)
    {
        var homebase = HomebaseManager.instance;
        if (string.IsNullOrEmpty(slotId))
        {
            Log.Warning("Cannot apply slot reward because ID is null");
        }
        else if (homebase.IsSlotOwned(slotId))
        {
            Log.Warning($"cannot apply slot reward because slot {slotId}is already owned");
        }
        else
        {
            base.Apply(applicationCount, displayMessage, dooberOriginTransform, modifierIndex);
            homebase.AddSlotModel(slotId, freeItems);
        }
    }

    public override Sprite? GetIcon() => SpriteManager.instance.LoadPrefixedSprite("HomebaseSlotIcon_", slotId, suppressDebugLog: true)
        ?? (freeItems.Count > 0 ? SpriteManager.instance.LoadPrefixedSprite("HomebaseItemIcon_", freeItems[0]) : null);

    public override bool IsNew() => HomebaseManager.instance.IsSlotOwned(slotId);

    public override string LocalizeName() => LocalizationManager.instance.GetPrefixedText(HomebaseTags.HOMEBASE_PREFIX, slotId);
}
