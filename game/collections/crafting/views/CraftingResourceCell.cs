using Halvix;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.UI;
using Moonforge.Views;

namespace Moonforge.Collections;

/// <summary>A resource to craft with. It is the tab of its page, and on that page it tells about itself.</summary>
public sealed class CraftingResourceCell : ResourceCell
{
    public Toggle? tab;

    /// <summary>Tells what the resource leads to.</summary>
    public Image? background;

    /// <summary>What it is for, how it comes in by itself, and what changes that.</summary>
    public string? infoText
    {
        get
        {
            var resources = ResourceManager.instance;
            var text = LocalizationManager.instance.GetResourceDescription(resourceName!, GameManager.instance.gameMode);
            text = StringUtil.AppendWithNewLines(text, resources.LocalizeResourceGeneration(resourceName!));
            return StringUtil.AppendWithNewLines(text, resources.LocalizeAppliedResourceEffects(resourceName!));
        }
    }

    public void OnInfoClick() => DialogHelper.DisplayAlertDialog(
        LocalizationManager.instance.GetResourceName(resourceName!, GameManager.instance.gameMode), infoText);

    public override void Populate(CellData data)
    {
        base.Populate(data);
        var type = CraftingManager.instance.GetCraftResourceType(data.resourceName);
        if (type != CraftRecipeType.None)
            background?.Sprite = SpriteManager.instance.LoadPrefixedSpriteForCurrentGameMode("CraftinResourceBackground_", type.ToString());
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        tab?.Changed += isOn =>
        {
            if (isOn)
                OnClick();
        };
    }
}
