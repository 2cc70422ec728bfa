using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Engine.UI;
using Moonforge.Views;

namespace Moonforge.Hud;

/// <summary>Something to switch on or off, or just to press. The whole row takes the tap.</summary>
public sealed class SettingOptionCell : BaseCell<SettingOptionCell.CellData>
{
    public Button? optionButton;
    public List<Image>? optionIcons;
    public Image? optionIconOn;
    public Image? optionIconOff;
    public Label? descriptionText;

    /// <summary>Explains what needs more than its name.</summary>
    public Button? infoButton;

    public override void Populate(CellData data)
    {
        base.Populate(data);
        descriptionText?.Text = data.localizedDescription ?? "";
        SetOwnSprite(optionIconOff, data.optionIconOff);
        SetOwnSprite(optionIconOn, data.optionIconOn);
        optionIcons?.ForEach(icon => SetOwnSprite(icon, data.optionIcon));
        infoButton?.Object.SetActive(data.onInfoButtonClick != null);
        Refresh();
    }

    public override void Refresh()
    {
        optionIconOff?.Object.SetActive(data is { optionOn: false, optionIconOff: not null });
        optionIconOn?.Object.SetActive(data is { optionOn: true, optionIconOn: not null });
    }

    public void OnToggleButtonClick()
    {
        if (data is not { onOptionButtonClick: { } onClick })
            return;
        AudioManager.instance.PlayEffect("UI_ButtonTap");
        onClick(data.name);
        data.optionOn ^= data.isToggle;
        Refresh();
    }

    public void OnInfoButtonClick() => data?.onInfoButtonClick?.Invoke();

    private static void SetOwnSprite(Image? image, Sprite? sprite)
    {
        if (sprite != null)
            image?.Sprite = sprite;
    }

    public sealed class CellData : ICellData
    {
        public required string name;
        public string? localizedDescription;
        public bool optionOn;
        public Sprite? optionIcon;
        public Sprite? optionIconOff;
        public Sprite? optionIconOn;
        public Action<string>? onOptionButtonClick;
        public Action? onInfoButtonClick;
        public bool isToggle;

        public string? GetId() => name;
    }
}
