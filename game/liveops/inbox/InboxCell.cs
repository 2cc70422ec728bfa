using Moonforge.Content;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Views;

namespace Moonforge.LiveOps;

/// <summary>A letter with its gift.</summary>
public sealed class InboxCell : BaseCell<InboxItemModel>
{
    public Image? iconImage;
    public Label? nameText;
    public Label? descriptionText;

    public override void Populate(InboxItemModel data)
    {
        base.Populate(data);
        var icon = data.reward?.GetIcon();
        var hasIcon = icon != null && icon != SpriteManager.instance.missingSprite;
        iconImage?.Object.SetActive(hasIcon);
        if (hasIcon)
            iconImage?.Sprite = icon;
        SetText(nameText, data.LocalizeName());
        SetText(descriptionText, data.LocalizeDescription());
    }

    public void OnClaimClick() => InboxManager.instance.ClaimInboxItem(data, null);
}
