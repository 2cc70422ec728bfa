using Moonforge.Core;
using Moonforge.Rules;

namespace Moonforge.Shop;

/// <summary>Asks whether an item is on offer.</summary>
public class ShopItemActivePrerequisite : BasePrerequisite, IValidatable
{
    [NameOf<BaseShopItemConfig>]
    public string? name;

    public bool active = true;

    public override bool Check() => IsSet(name, nameof(name))
        && ShopManager.instance.GetShopItemConfig(name) is { } item
        && ShopManager.instance.IsShopItemActive(item) == active;

    /// <summary>Forces the item's own conditions, whatever <see cref="active"/> says.</summary>
    public bool TryValidate() => !Check() && PrerequisiteHelper.TryValidateAllPrerequisites(GetItemPrerequisites());

    public bool TryInvalidate() => Check() && PrerequisiteHelper.TryInvalidateAllPrerequisites(GetItemPrerequisites());

    private List<IPrerequisite>? GetItemPrerequisites() =>
        string.IsNullOrEmpty(name) ? null : ShopManager.instance.GetShopItemConfig(name)?.GetPrerequisites();
}
