using Moonforge.Core;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Engine.Values;
using Moonforge.Hud;

namespace Moonforge.Views;

/// <summary>An icon with a text, and a smaller one if need be.</summary>
public class IconAndLabelCell : BaseCell<IconAndLabelCell.CellData>
{
    public Image? background;
    public Image? icon;
    public Label? label;
    public Label? subLabel;
    public ScaleTween? iconScaleTween;

    public Color backgroundColor
    {
        get => background?.Color ?? Color.Clear;
        set => background?.Color = value;
    }

    public Sprite? backgroundSprite
    {
        get => background?.Sprite;
        set => background?.Sprite = value;
    }

    public Sprite? iconSprite
    {
        get => icon?.Sprite;
        set => icon?.Sprite = value;
    }

    public string? labelText
    {
        get => label?.Text;
        set => SetText(label, value, suppressDebugLog: string.IsNullOrEmpty(value));
    }

    public Color labelColor
    {
        get => label?.Color ?? Color.White;
        set => SetColor(label, value);
    }

    public string? subLabelText
    {
        get => subLabel?.Text;
        set => SetText(subLabel, value, suppressDebugLog: string.IsNullOrEmpty(value));
    }

    public override void Populate(CellData data)
    {
        base.Populate(data);
        backgroundColor = data.backgroundColor;
        if (data.backgroundSprite != null)
            backgroundSprite = data.backgroundSprite;
        iconSprite = data.iconSprite;
        labelText = data.labelText;
        if (data.labelColor != Color.Clear)
            labelColor = data.labelColor;
        subLabelText = data.subLabelText;
    }

    public void TweenIcon() => iconScaleTween?.StartTween();

    protected void ShowIconIfSet() => icon?.Object.SetActive(iconSprite != null);

    public class CellData : ICellData
    {
        public Color backgroundColor = Color.White;

        /// <summary>None keeps the template's own.</summary>
        public Sprite? backgroundSprite;
        public Sprite? iconSprite;
        public string? labelText;
        public string? subLabelText;

        /// <summary>Clear keeps the template's own.</summary>
        public Color labelColor = Color.Clear;

        public string? GetId() => null;
    }
}
