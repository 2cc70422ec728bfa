using Moonforge.Core;
using Moonforge.Rules;
using Moonforge.Shop;

namespace Moonforge.Prestige;

/// <summary>A thing for a place in the yard.</summary>
public class HomebaseItemConfig : ICellData
{
    public List<IPrerequisite>? prereqs;

    [TemplateKey(suffix: HomebaseTags.PREFAB_SUFIX)]
    [TextKey(HomebaseTags.HOMEBASE_PREFIX), SpriteKey("HomebaseItemIcon_")]
    public string? itemId;

    public IShopItemConfig? itemShopItemConfig;

    public string? GetId() => itemId;
}
