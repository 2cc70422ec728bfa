using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Text;
using Moonforge.Views;

namespace Moonforge.Collections;

/// <summary>An item: what it does, and how many there are.</summary>
public sealed class ItemInventoryCell : BaseInventoryCell
{
    public Label? countText;

    public ItemConfig? itemConfig => data as ItemConfig;

    private static LocalizationManager texts => LocalizationManager.instance;

    public override void Populate(ICellData data)
    {
        base.Populate(data);
        if (itemConfig is not { name: { } name } item)
            return;
        SetSprite(iconImage, SpriteManager.instance.LoadPrefixedSprite("ItemIcon_", name));
        SetText(nameText, texts.GetItemName(name));
        SetText(descriptionText, texts.GetPrefixedText("ItemDescription_", name, DescribeEffect(item)));
        var count = ItemManager.instance.GetItemCount(item, includeSubscriptions: true);
        SetText(countText, item.limit > 0 ? $"{count} / {item.limit}" : $"{count}");
        SetActive(infoButton, texts.HasPrefixedText("ItemInfo_", name));
        if (!ItemManager.instance.IsItemMarkedNew(item))
            return;
        MarkNew();
        ItemManager.instance.MarkItemAsOld(item);
    }

    public void OnInfoClick() =>
        DialogHelper.DisplayAlertDialog(texts.GetItemName(itemConfig!.name!), texts.GetPrefixedText("ItemInfo_", itemConfig.name));

    /// <summary>What one of them does.</summary>
    private static Dictionary<string, string> DescribeEffect(ItemConfig item) =>
        new() { ["effect"] = item.effects?.FirstOrDefault()?.GetFormattedValue(1) ?? "" };
}
